import { z } from 'zod';

import { selectFieldChoiceSchema, selectFieldOptionsSchema } from './select-choice';

const looseChoiceSchema = selectFieldChoiceSchema.extend({ name: z.string(), color: z.string() });

/**
 * The options of a select field where the type of the field is not known. Any name and colour passes: stored choices
 * may have some that are no longer allowed, and those in requests are checked by the rules for select fields.
 */
export const looseSelectOptionsSchema = selectFieldOptionsSchema.extend({
  choices: z.array(looseChoiceSchema),
  defaultValue: selectFieldOptionsSchema.shape.defaultValue.nullable(),
});

export const looseSelectOptionsRoSchema = looseSelectOptionsSchema.extend({
  choices: z.array(looseChoiceSchema.partial({ id: true, color: true })),
});
