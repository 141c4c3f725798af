import { z } from 'zod';
import { unionFormattingSchema } from '@/core/formatting/formatting';
import { attachmentFieldOptionsSchema } from './attachment-field';
import { autoNumberFieldOptionsRoSchema, autoNumberFieldOptionsSchema } from './auto-number-field';
import { buttonFieldOptionsSchema } from './button-field';
import { checkboxFieldOptionsSchema } from './checkbox-field';
import { conditionalRollupFieldOptionsSchema } from './conditional-rollup-field';
import { createdByFieldOptionsSchema } from './created-by-field';
import { createdTimeFieldOptionsRoSchema, createdTimeFieldOptionsSchema } from './created-time-field';
import { dateFieldOptionsSchema } from './date-field';
import { formulaFieldOptionsSchema } from './formula-options';
import { lastModifiedByFieldOptionsSchema } from './last-modified-by-field';
import { lastModifiedTimeFieldOptionsRoSchema, lastModifiedTimeFieldOptionsSchema } from './last-modified-time-field';
import { linkFieldOptionsRoSchema, linkFieldOptionsSchema } from './link-options';
import { longTextFieldOptionsSchema } from './long-text-field';
import { looseSelectOptionsRoSchema, looseSelectOptionsSchema } from './loose-select-options';
import { numberFieldOptionsRoSchema, numberFieldOptionsSchema } from './number-field';
import { ratingFieldOptionsSchema } from './rating-field';
import { rollupFieldOptionsSchema } from './rollup-field';
import { unionShowAsSchema } from './show-as';
import { singlelineTextFieldOptionsSchema } from './single-line-text-field';
import { userFieldOptionsSchema } from './user-field';

export const commonOptionsSchema = z.object({
  showAs: unionShowAsSchema.optional(),
  formatting: unionFormattingSchema.optional(),
});
export type ICommonOptions = z.infer<typeof commonOptionsSchema>;

// The type of the field stands beside its options, so the options are told apart by their properties alone: the first
// form that declares them all takes them. What comes earlier asks for more.

/** The forms that requests and stored fields share. */
export const unionFieldOptions = z.union([
  rollupFieldOptionsSchema.strict(),
  conditionalRollupFieldOptionsSchema.strict(),
  formulaFieldOptionsSchema.strict(),
  linkFieldOptionsSchema.strict(),
  dateFieldOptionsSchema.strict(),
  checkboxFieldOptionsSchema.strict(),
  attachmentFieldOptionsSchema.strict(),
  singlelineTextFieldOptionsSchema.strict(),
  longTextFieldOptionsSchema.strict(),
  ratingFieldOptionsSchema.strict(),
  userFieldOptionsSchema.strict(),
  createdByFieldOptionsSchema.strict(),
  lastModifiedByFieldOptionsSchema.strict(),
  buttonFieldOptionsSchema.strict(),
]);

export const unionFieldOptionsVoSchema = z.union([
  unionFieldOptions,
  looseSelectOptionsSchema.strict(),
  numberFieldOptionsSchema.strict(),
  autoNumberFieldOptionsSchema.strict(),
  createdTimeFieldOptionsSchema.strict(),
  lastModifiedTimeFieldOptionsSchema,
]);
export type IFieldOptionsVo = z.infer<typeof unionFieldOptionsVoSchema>;

export const unionFieldOptionsRoSchema = z.union([
  unionFieldOptions,
  linkFieldOptionsRoSchema.strict(),
  looseSelectOptionsRoSchema.strict(),
  numberFieldOptionsRoSchema.strict(),
  autoNumberFieldOptionsRoSchema.strict(),
  createdTimeFieldOptionsRoSchema.strict(),
  lastModifiedTimeFieldOptionsRoSchema,
  commonOptionsSchema.strict(),
]);
export type IFieldOptionsRo = z.infer<typeof unionFieldOptionsRoSchema>;
