import { z } from 'zod';

import { mixTextInputSchema } from '../../resolvable-input';
import { actionBaseSchema } from '../action-base';
import { WorkflowActionType } from '../action-type';
import { baseIdSchema, fieldsOrderSchema, loopKeySchema } from './shared-config';

export const createRecordActionConfigSchema = z.object({
  baseId: baseIdSchema,
  tableId: z.string(),
  loopKey: loopKeySchema,
  fields: z.record(z.string(), mixTextInputSchema).meta({ description: 'fields data in the record' }),
  _fieldsOrder: fieldsOrderSchema,
});

export const createRecordActionParsedConfigSchema = z.object({
  baseId: z.string().optional(),
  tableId: z.string(),
  fields: z.record(z.string(), z.any()),
});

export const createRecordActionSchema = actionBaseSchema.extend({
  type: z.literal(WorkflowActionType.CreateRecord),
  config: createRecordActionConfigSchema,
});
