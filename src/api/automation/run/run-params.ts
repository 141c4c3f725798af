import { z } from 'zod';

import { workflowParamsSchema } from '../workflow/workflow-params';

export const runParamsSchema = workflowParamsSchema.extend({ runId: z.string() });
