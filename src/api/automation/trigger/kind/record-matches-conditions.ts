import { z } from 'zod';

import { filterSchema } from '@/core/filter/filter';

import { WorkflowTriggerType } from '../trigger-type';
import { triggerBaseSchema } from './trigger-base';
import { watchedTable } from './watched-table';

export const recordMatchesConditionsTriggerConfigSchema = z.object({ ...watchedTable, filter: filterSchema });

export const recordMatchesConditionsTriggerSchema = triggerBaseSchema.extend({
  type: z.literal(WorkflowTriggerType.RecordMatchesConditions).meta({
    description:
      'This trigger will activate when a record transitions from non-matching to matching the filter conditions.',
  }),
  config: recordMatchesConditionsTriggerConfigSchema,
});
