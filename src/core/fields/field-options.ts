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

/**
 * A newer server has options that are not known here. They stay as they are, so that a field can be read and copied; only
 * the type of the field tells what is meant, and so nothing is added to them.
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

export const unionFieldOptionsRoSchema = z.union(
  [
    unionFieldOptions,
    requestOptions.link.strict(),
    looseSelectOptionsRoSchema.strict(),
    requestOptions.number.strict(),
    requestOptions.autoNumber.strict(),
    requestOptions.createdTime.strict(),
    requestOptions.lastModifiedTime.strict(),
    commonOptionsSchema.strict(),
    otherOptionsSchema,
  ],
  { error: explainNearestForm },
);
export type IFieldOptionsRo = z.infer<typeof unionFieldOptionsRoSchema>;
