import { z } from 'zod';

import { workflowParamsSchema } from '../workflow/workflow-params';

export const triggerParamsSchema = workflowParamsSchema.extend({ triggerId: z.string() });
