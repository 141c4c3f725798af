import { z } from 'zod';

import { unionFormattingSchema } from '@/core/formatting/formatting';
import { explainNearestForm } from '@/core/utils/explain-issues';

import { looseSelectOptionsRoSchema } from './loose-select-options';
import { requestOptions, storedOptions } from './options-by-type';
import { unionShowAsSchema } from './show-as';

// The type of a field stands beside its options, so that here options are told apart by their properties alone. The
// first form that knows them all takes them: those that ask for more come earlier.

/** What requests and stored fields share. */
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

/** Takes what no other form does, and adds nothing: only the type of the field can tell what is meant. */
const otherOptionsSchema = commonOptionsSchema.pick({ formatting: true }).loose();

export const unionFieldOptionsVoSchema = z.union(
  [
    unionFieldOptions,
    storedOptions.singleSelect.strict(),
    storedOptions.number.strict(),
    storedOptions.autoNumber.strict(),
    storedOptions.createdTime.strict(),
    storedOptions.lastModifiedTime.strict(),
    // A newer server has options that are not known here.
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
