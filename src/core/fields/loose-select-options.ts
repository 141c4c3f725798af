import { z } from 'zod';

import { selectFieldChoiceSchema, selectFieldOptionsSchema } from './select-choice';

const looseChoiceSchema = selectFieldChoiceSchema.extend({ name: z.string(), color: z.string() });

/**
 * Select options where the type of the field is not known yet. Stored choices may have names and colours that a
 * request no longer may, and a request is told of its own by the rules of the select types.
 */
export const looseSelectOptionsSchema = selectFieldOptionsSchema.extend({
  choices: z.array(looseChoiceSchema),
  defaultValue: selectFieldOptionsSchema.shape.defaultValue.nullable(),
});

export const looseSelectOptionsRoSchema = looseSelectOptionsSchema.extend({
  choices: z.array(looseChoiceSchema.partial({ id: true, color: true })),
});
