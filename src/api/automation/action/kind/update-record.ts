import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { mixTextInputSchema } from '../../resolvable-input';
import { actionBaseSchema } from '../action-base';
import { WorkflowActionType } from '../action-type';
import { resolvedTextSchema } from './resolved-text';
import { baseIdSchema, fieldsOrderSchema, loopKeySchema, tableIdSchema } from './shared-config';

export const updateRecordActionConfigSchema = z.object({
  baseId: baseIdSchema,
  tableId: tableIdSchema,
  recordId: mixTextInputSchema,
  loopKey: loopKeySchema,
  fields: z.record(z.string(), mixTextInputSchema).meta({ description: 'fields to update' }),
  _fieldsOrder: fieldsOrderSchema,
});

export const updateRecordActionParsedConfigSchema = z.object({
  baseId: z.string().optional(),
  tableId: tableIdSchema,
  recordId: z.union([z.array(z.string().startsWith(IdPrefix.Record)), resolvedTextSchema]),
  fields: z.record(z.string(), z.any()).meta({ description: 'fields to update' }),
});

export const updateRecordActionSchema = actionBaseSchema.extend({
  type: z.literal(WorkflowActionType.UpdateRecord),
  config: updateRecordActionConfigSchema,
});
