import { z } from 'zod';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';
import { watchedFields } from './watched-table';

export const buttonClickTriggerConfigSchema = z.object(watchedFields);

export const buttonClickTriggerSchema = triggerBaseSchema.extend({
  type: z
    .literal(WorkflowTriggerType.ButtonClick)
    .meta({ description: 'This trigger will activate when a button is clicked.' }),
  config: buttonClickTriggerConfigSchema,
});
