import { z } from 'zod';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';
import { watchedFields } from './watched-table';

export const recordUpdatedTriggerConfigSchema = z.object(watchedFields);

export const recordUpdatedTriggerSchema = triggerBaseSchema.extend({
  type: z.literal(WorkflowTriggerType.RecordUpdated).meta({
    description: 'This trigger will activate when a record is updated in a table, excluding record creation.',
  }),
  config: recordUpdatedTriggerConfigSchema,
});
