import { z } from 'zod';

import { updateWorkflowNodeRoSchema, WorkflowCategory, workflowNodeBaseSchema } from '../../node';
import { WorkflowTriggerType } from '../trigger-type';

export const triggerBaseSchema = workflowNodeBaseSchema.extend({ category: z.literal(WorkflowCategory.Trigger) });

export const updateWorkflowTriggerNodeRoSchema = updateWorkflowNodeRoSchema.extend({
  type: z.enum(WorkflowTriggerType).optional(),
});
