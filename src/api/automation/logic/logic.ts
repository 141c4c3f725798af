import { z } from 'zod';

import { conditionLogicSchema } from './kind/condition';
import { repeatLogicSchema } from './kind/repeat';

/** Every kind of logic. */
export const workflowLogicVoSchema = z.discriminatedUnion('type', [conditionLogicSchema, repeatLogicSchema]);
export type IWorkflowLogicVo = z.infer<typeof workflowLogicVoSchema>;
