import { z } from 'zod';

/** The server takes any text of a flag for yes, "false" too: a flag that is off has to stay out of the query. */
export const withoutFalseFlags = (query: object = {}) =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== false));

/** A flag that travels as the text "true" or "false". */
export const flagQuerySchema = z
  .union([z.boolean(), z.stringbool({ truthy: ['true'], falsy: ['false'], case: 'sensitive' })])
  .optional()
  .meta({ type: 'boolean' });

/** A flag that any other text switches on as well. */
export const looseFlagQuerySchema = z
  .transform((value: boolean) => (String(value) === 'false' ? false : value))
  .pipe(z.coerce.boolean())
  .optional()
  .meta({ type: 'boolean' });
