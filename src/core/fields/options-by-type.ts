import type { z } from 'zod';

import { assertNever } from '@/core/assert-never';

import { attachmentFieldOptionsSchema } from './attachment-field';
import { autoNumberFieldOptionsRoSchema, autoNumberFieldOptionsSchema } from './auto-number-options';
import { buttonFieldOptionsSchema } from './button-field';
import { checkboxFieldOptionsSchema } from './checkbox-field';
import { createdByFieldOptionsSchema } from './created-by-field';
import { dateFieldOptionsSchema } from './date-field';
import { FieldType } from './field-type';
import { formulaFieldOptionsSchema } from './formula-options';
import { lastModifiedByFieldOptionsSchema } from './last-modified-by-field';
import { linkFieldOptionsRoSchema, linkFieldOptionsSchema } from './link-options';
import { longTextFieldOptionsSchema } from './long-text-field';
import { looseSelectOptionsSchema } from './loose-select-options';
import { numberFieldOptionsRoSchema, numberFieldOptionsSchema } from './number-field';
import { ratingFieldOptionsSchema } from './rating-field';
import { conditionalRollupFieldOptionsSchema, rollupFieldOptionsSchema } from './rollup-options';
import { selectFieldOptionsRoSchema } from './select-choice';
import { singlelineTextFieldOptionsSchema } from './single-line-text-field';
import {
  createdTimeFieldOptionsRoSchema,
  createdTimeFieldOptionsSchema,
  lastModifiedTimeFieldOptionsRoSchema,
  lastModifiedTimeFieldOptionsSchema,
} from './time-field-options';
import { userFieldOptionsSchema } from './user-field';

/** The options that a request may give a field of each type. */
export const requestOptions = {
  [FieldType.SingleLineText]: singlelineTextFieldOptionsSchema,
  [FieldType.LongText]: longTextFieldOptionsSchema,
  [FieldType.User]: userFieldOptionsSchema,
  [FieldType.Attachment]: attachmentFieldOptionsSchema,
  [FieldType.Checkbox]: checkboxFieldOptionsSchema,
  [FieldType.MultipleSelect]: selectFieldOptionsRoSchema,
  [FieldType.SingleSelect]: selectFieldOptionsRoSchema,
  [FieldType.Date]: dateFieldOptionsSchema,
  [FieldType.Number]: numberFieldOptionsRoSchema,
  [FieldType.Rating]: ratingFieldOptionsSchema,
  [FieldType.Formula]: formulaFieldOptionsSchema,
  [FieldType.Rollup]: rollupFieldOptionsSchema,
  [FieldType.ConditionalRollup]: conditionalRollupFieldOptionsSchema,
  [FieldType.Link]: linkFieldOptionsRoSchema,
  [FieldType.CreatedTime]: createdTimeFieldOptionsRoSchema,
  [FieldType.LastModifiedTime]: lastModifiedTimeFieldOptionsRoSchema,
  [FieldType.CreatedBy]: createdByFieldOptionsSchema,
  [FieldType.LastModifiedBy]: lastModifiedByFieldOptionsSchema,
  [FieldType.AutoNumber]: autoNumberFieldOptionsRoSchema,
  [FieldType.Button]: buttonFieldOptionsSchema,
} satisfies Record<FieldType, z.ZodObject>;

/** The options of stored fields; the other types have the same as in a request. */
export const storedOptions = {
  ...requestOptions,
  [FieldType.MultipleSelect]: looseSelectOptionsSchema,
  [FieldType.SingleSelect]: looseSelectOptionsSchema,
  [FieldType.Number]: numberFieldOptionsSchema,
  [FieldType.Link]: linkFieldOptionsSchema,
  [FieldType.CreatedTime]: createdTimeFieldOptionsSchema,
  [FieldType.LastModifiedTime]: lastModifiedTimeFieldOptionsSchema,
  [FieldType.AutoNumber]: autoNumberFieldOptionsSchema,
} satisfies Record<FieldType, z.ZodObject>;

export const getOptionsSchema = (type: FieldType) => requestOptions[type] ?? assertNever(type as never);

export const getFieldOptionKeys = (type: FieldType): string[] => Object.keys(getOptionsSchema(type).shape);

/** Reads the options of a stored field. */
export const safeParseOptions = (type: FieldType, options: unknown) =>
  (storedOptions[type] ?? assertNever(type as never)).safeParse(options);
