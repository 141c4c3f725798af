import { z } from 'zod';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';
import { watchedTable } from './watched-table';

export const recordCreatedTriggerConfigSchema = z.object(watchedTable);

export const recordCreatedTriggerSchema = triggerBaseSchema.extend({
  type: z
    .literal(WorkflowTriggerType.RecordCreated)
    .meta({ description: 'This trigger will activate when a record is created in a table.' }),
  config: recordCreatedTriggerConfigSchema,
});
