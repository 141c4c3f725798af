import { z } from 'zod';

import { workflowParamsSchema } from '../workflow/workflow-params';

export const logicParamsSchema = workflowParamsSchema.extend({ logicId: z.string() });
