import { z } from 'zod';

import { assertNever } from '@/core/assert-never';

import { attachmentItemSchema } from './attachment-field';
import { autoNumberCellValueSchema } from './auto-number-options';
import { buttonFieldCelValueSchema } from './button-field';
import { getCellSchema } from './cell-schema';
import { dataFieldCellValueSchema } from './date-field';
import type { IFieldVo } from './field-record';
import { FieldType } from './field-type';
import { getFormulaCellValueSchema } from './formula-abstract-field';
import { linkCellValueSchema } from './link-field';
import { numberCellValueSchema } from './number-field';
import { singleLineTextCelValueSchema } from './single-line-text-field';
import { userCellValueSchema } from './user-abstract-field';

const tickedSchema = z.literal(true);

const getItemSchema = ({ type, cellValueType }: Pick<IFieldVo, 'type' | 'cellValueType'>): z.ZodType => {
  switch (type) {
    case FieldType.SingleLineText:
    case FieldType.LongText:
    case FieldType.SingleSelect:
    case FieldType.MultipleSelect:
      return singleLineTextCelValueSchema;
    case FieldType.Number:
      return numberCellValueSchema;
    case FieldType.Rating:
    case FieldType.AutoNumber:
      return autoNumberCellValueSchema;
    case FieldType.Attachment:
      return attachmentItemSchema;
    case FieldType.Date:
    case FieldType.CreatedTime:
    case FieldType.LastModifiedTime:
      return dataFieldCellValueSchema;
    case FieldType.Checkbox:
      return tickedSchema;
    case FieldType.Link:
      return linkCellValueSchema;
    case FieldType.User:
    case FieldType.CreatedBy:
    case FieldType.LastModifiedBy:
      return userCellValueSchema;
    case FieldType.Formula:
    case FieldType.Rollup:
    case FieldType.ConditionalRollup:
      return getFormulaCellValueSchema(cellValueType);
    case FieldType.Button:
      return buttonFieldCelValueSchema;
    default:
      return assertNever(type);
  }
};

/**
 * Tests the value of a cell by the type of its field. The type does not tell whether the field holds one value or a
 * list, so both pass.
 */
export const validateCellValue = (field: Pick<IFieldVo, 'type' | 'cellValueType'>, value: unknown) => {
  const itemSchema = getItemSchema(field);
  const isList = Array.isArray(value) || field.type === FieldType.Attachment;
  return getCellSchema(itemSchema, isList).safeParse(value);
};

/** Takes any text for a date. */
export const validateDateFieldValueLoose = (value: unknown, isMultiple: boolean) =>
  getCellSchema(singleLineTextCelValueSchema, isMultiple).safeParse(value);
