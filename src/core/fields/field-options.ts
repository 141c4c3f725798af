import { z } from 'zod';

import { unionFormattingSchema } from '@/core/formatting/formatting';
import { explainNearestForm } from '@/core/utils/explain-issues';

import { looseSelectOptionsRoSchema } from './loose-select-options';
import { requestOptions, storedOptions } from './options-by-type';
import { unionShowAsSchema } from './show-as';

// These schemas see the options of a field without its type, and tell them apart by their properties alone: the first
// form in a union that knows all of the properties takes the options. So a form that requires more properties stands
// before those that require fewer.

/** The forms that options have both in requests and in stored fields. */
export const unionFieldOptions = z.union(
  [
    storedOptions.rollup.strict(),
    storedOptions.conditionalRollup.strict(),
    storedOptions.formula.strict(),
    storedOptions.link.strict(),
    storedOptions.date.strict(),
    storedOptions.checkbox.strict(),
    storedOptions.attachment.strict(),
    storedOptions.singleLineText.strict(),
    storedOptions.longText.strict(),
    storedOptions.rating.strict(),
    storedOptions.user.strict(),
    storedOptions.createdBy.strict(),
    storedOptions.lastModifiedBy.strict(),
    storedOptions.button.strict(),
  ],
  { error: explainNearestForm },
);

export const commonOptionsSchema = z.object({
  showAs: unionShowAsSchema.optional(),
  formatting: unionFormattingSchema.optional(),
});
export type ICommonOptions = z.infer<typeof commonOptionsSchema>;

/**
 * Options that are new on the server and not known here. They stay as they are, so that a field can be read and copied.
 * Nothing is added to them, since only the type of the field tells what they mean.
 */
const otherOptionsSchema = z.looseObject({
  formatting: commonOptionsSchema.shape.formatting,
  trackedFieldIds: storedOptions.lastModifiedTime.shape.trackedFieldIds,
});

export const unionFieldOptionsVoSchema = z.union(
  [
    unionFieldOptions,
    storedOptions.singleSelect.strict(),
    storedOptions.number.strict(),
    storedOptions.autoNumber.strict(),
    storedOptions.createdTime.strict(),
    storedOptions.lastModifiedTime.strict(),
    otherOptionsSchema,
  ],
  { error: explainNearestForm },
);
export type IFieldOptionsVo = z.infer<typeof unionFieldOptionsVoSchema>;

/** The options of requests whose properties are all known. */
export const knownOptionsRoSchema = z.union([
  unionFieldOptions,
  requestOptions.link.strict(),
  looseSelectOptionsRoSchema.strict(),
  requestOptions.number.strict(),
  requestOptions.autoNumber.strict(),
  requestOptions.createdTime.strict(),
  requestOptions.lastModifiedTime.strict(),
  commonOptionsSchema.strict(),
]);

export const unionFieldOptionsRoSchema = z.union([...knownOptionsRoSchema.options, otherOptionsSchema], {
  error: explainNearestForm,
});
export type IFieldOptionsRo = z.infer<typeof unionFieldOptionsRoSchema>;
