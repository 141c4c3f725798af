import { z } from 'zod';

import { workflowParamsSchema } from '../workflow/workflow-params';

export const actionParamsSchema = workflowParamsSchema.extend({ actionId: z.string() });
