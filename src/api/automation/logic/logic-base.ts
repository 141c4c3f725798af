import { z } from 'zod';

import { WorkflowCategory, workflowNodeBaseSchema } from '../node';

export enum WorkflowLogicType {
  Condition = 'condition',
  Repeat = 'Repeat',
}

export const logicBaseSchema = workflowNodeBaseSchema.extend({ category: z.literal(WorkflowCategory.Logic) });
