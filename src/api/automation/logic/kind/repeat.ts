import { z } from 'zod';

import { mixTextInputSchema } from '../../resolvable-input';
import { logicBaseSchema, WorkflowLogicType } from '../logic-base';

export const repeatLogicConfigSchema = z.object({
  fact: mixTextInputSchema.meta({ description: 'The list whose items the group repeats over' }),
});

export const repeatLogicSchema = logicBaseSchema.extend({
  type: z
    .literal(WorkflowLogicType.Repeat)
    .meta({ description: 'Actions in this group will repeat for each item in the input list.' }),
  config: repeatLogicConfigSchema,
});
