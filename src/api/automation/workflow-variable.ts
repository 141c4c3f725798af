import { z } from 'zod';

import { CellValueType } from '@/core/fields/cell-value-type';
import { FieldType } from '@/core/fields/field-type';
import { limitGroups } from '@/core/utils/limit-groups';

export enum VariableGroupKeys {
  ValueFromField = 'valueFromField',
  RecordsAs = 'recordsAs',
  Meta = 'meta',
}

export enum VariableType {
  String = 'string',
  Number = 'number',
  Boolean = 'boolean',
  DateTime = 'dateTime',
  Object = 'object',
}

export enum VariableExtraType {
  Field = 'field',
  Url = 'url',
  Id = 'id',
  Table = 'table',
  Base = 'base',
  View = 'view',
}

const fieldDescriptorSchema = z.object({
  id: z.string(),
  name: z.string(),
  type: z.enum(FieldType),
  isLookup: z.coerce.boolean<boolean>().optional(),
  isMultipleCellValue: z.coerce.boolean<boolean>().optional(),
  cellValueType: z.enum(CellValueType),
});

export const variableExtraSchema = z.object({
  type: z.union([z.enum(VariableExtraType), z.string()]),
  field: fieldDescriptorSchema.optional(),
  fields: z.array(fieldDescriptorSchema).optional(),
  tableName: z.string().optional(),
  viewName: z.string().optional(),
  baseName: z.string().optional(),
  tz: z.string().optional(),
});

const workflowVariableSchema = z
  .object({
    groupKey: z.enum(VariableGroupKeys).meta({ description: 'group of the output' }),
    type: z.enum(VariableType),
    isArray: z.boolean().optional(),
    extra: variableExtraSchema.optional(),
    name: z.string(),
    key: z.string(),
    get children() {
      return z.array(workflowVariableSchema).optional();
    },
  })
  .meta({ id: 'WorkflowVariable' });

/** The values that a node of a workflow reads, or those that it gives. */
export const workflowVariablesSchema = z.array(limitGroups(workflowVariableSchema, ({ children }) => children));
