import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { fieldAIConfigSchema } from './ai-config';
import { CellValueType } from './cell-value-type';
import { DbFieldType } from './db-field-type';
import { unionFieldMetaVoSchema } from './field-meta';
import { unionFieldOptionsVoSchema } from './field-options';
import { FieldType } from './field-type';
import { lookupOptionsVoSchema } from './lookup-options';
import { nullAsAbsent } from './null-as-absent';

const flag = nullAsAbsent(z.boolean());

const computeMetaSchema = z.object({
  status: z.enum(['idle', 'queued', 'running', 'failed']),
  estimatedComplexity: z.number().optional(),
  estimatedDirtyRecords: z.number().optional(),
  startedAt: z.string().optional(),
  lastDurationMs: z.number().optional(),
  lastError: z
    .object({
      code: z.string().optional(),
      message: z.string(),
      context: z.record(z.string(), z.unknown()).optional(),
    })
    .nullish(),
});

/** A field as the server returns it. */
export const fieldVoSchema = z.object({
  id: z.string().startsWith(IdPrefix.Field).meta({ description: 'The id of the field.' }),
  name: z.string().meta({
    description: 'The name of the field. can not be duplicated in the table.',
    example: 'Tags',
  }),
  type: z.enum(FieldType).meta({
    description: 'The field types supported by orvane.',
    example: FieldType.SingleSelect,
  }),
  description: nullAsAbsent(z.string()).meta({
    description: 'The description of the field.',
    example: 'this is a summary',
  }),
  options: unionFieldOptionsVoSchema.meta({
    description:
      "The configuration options of the field. The structure of the field's options depend on the field's type.",
  }),
  meta: nullAsAbsent(unionFieldMetaVoSchema).meta({
    description:
      "The metadata of the field. The structure of the field's meta depend on the field's type. Currently formula and link fields have meta.",
  }),
  aiConfig: fieldAIConfigSchema.nullish().meta({ description: 'The AI configuration of the field.' }),
  isLookup: flag.meta({
    description:
      'Whether this field is lookup field. witch means cellValue and [fieldType] is looked up from the linked table.',
  }),
  isConditionalLookup: flag.meta({
    description: 'Whether this lookup field applies a conditional filter when resolving linked records.',
  }),
  lookupOptions: nullAsAbsent(lookupOptionsVoSchema).meta({ description: 'field lookup options.' }),
  notNull: flag.meta({ description: 'Whether this field is not null.' }),
  unique: flag.meta({ description: 'Whether the values of this field must be unique.' }),
  isPrimary: flag.meta({ description: 'Whether this field is primary field.' }),
  isComputed: flag.meta({
    description: 'Whether this field is computed field, you can not modify cellValue in computed field.',
  }),
  isPending: flag.meta({ description: "Whether this field's calculation is pending." }),
  computeMeta: nullAsAbsent(computeMetaSchema).meta({
    description: 'Async computed activity for this field (formula/lookup/rollup recalculation status).',
  }),
  hasError: flag.meta({
    description:
      "Whether This field has a configuration error. Check the fields referenced by this field's formula or configuration.",
  }),
  cellValueType: z.enum(CellValueType).meta({ description: 'The cell value type of the field.' }),
  isMultipleCellValue: flag.meta({ description: 'Whether this field has multiple cell value.' }),
  dbFieldType: z.enum(DbFieldType).meta({ description: 'The field type of database that cellValue really store.' }),
  dbFieldName: z
    .string()
    .min(1, 'name cannot be empty')
    .regex(/^\w{0,63}$/, 'Invalid name format')
    .meta({
      description:
        'Field(column) name in backend database. Limitation: 1-63 characters, can only contain letters, numbers and underscore, case sensitive, cannot be duplicated with existing db field name in the table.',
    }),
  recordRead: flag.meta({
    description:
      'Field record read permission. When set to false, reading records is denied. When true or not set, reading records is allowed.',
  }),
  recordCreate: flag.meta({
    description:
      'Field record create permission. When set to false, creating records is denied. When true or not set, creating records is allowed.',
  }),
});
export type IFieldVo = z.infer<typeof fieldVoSchema>;

/** Every property of the record but its id. */
export const FIELD_VO_PROPERTIES = [
  'type',
  'description',
  'options',
  'meta',
  'aiConfig',
  'name',
  'isLookup',
  'isConditionalLookup',
  'lookupOptions',
  'notNull',
  'unique',
  'isPrimary',
  'isComputed',
  'isPending',
  'computeMeta',
  'hasError',
  'cellValueType',
  'isMultipleCellValue',
  'dbFieldType',
  'dbFieldName',
  'recordRead',
  'recordCreate',
] as const satisfies (keyof IFieldVo)[];
