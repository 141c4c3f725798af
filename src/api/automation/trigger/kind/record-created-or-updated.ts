import { z } from 'zod';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';
import { watchedFields } from './watched-table';

export const recordCreatedOrUpdatedTriggerConfigSchema = z.object({
  ...watchedFields,
  filter: watchedFields.filter.meta({
    type: 'object',
    description: 'Optionally, the conditions that need to be met for the trigger to activate.',
  }),
});

export const recordCreatedOrUpdatedTriggerSchema = triggerBaseSchema.extend({
  type: z.literal(WorkflowTriggerType.RecordCreatedOrUpdated),
  config: recordCreatedOrUpdatedTriggerConfigSchema,
});
