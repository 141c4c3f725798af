import { z } from 'zod';

import { workflowTriggerRoSchema } from '../trigger/create-workflow-trigger';

export const workflowRoSchema = z.object({
  name: z.string().optional(),
  description: z.string().nullish(),
  trigger: workflowTriggerRoSchema.optional(),
});
export type IWorkflowRo = z.infer<typeof workflowRoSchema>;
