import { z } from 'zod';

import { updateWorkflowNodeRoSchema, WorkflowCategory, workflowNodeBaseSchema } from '../node';
import { WorkflowActionType } from './action-type';

export const actionBaseSchema = workflowNodeBaseSchema.extend({ category: z.literal(WorkflowCategory.Action) });

export const updateWorkflowActionNodeRoSchema = updateWorkflowNodeRoSchema.extend({
  type: z.enum(WorkflowActionType).optional(),
});
