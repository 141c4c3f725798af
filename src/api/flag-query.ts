import { z } from 'zod';

/**
 * For some flags the server takes any text as yes, even "false". So a flag that is off must be left out of the query.
 */
export const withoutFalseFlags = (query: object = {}) =>
  Object.fromEntries(Object.entries(query).filter(([, value]) => value !== false));

/** A flag that is sent as the text "true" or "false". */
export const flagQuerySchema = z
  .union([z.boolean(), z.stringbool({ truthy: ['true'], falsy: ['false'], case: 'sensitive' })])
  .optional()
  .meta({ type: 'boolean' });

/** A flag for which every text but "false" means yes. */
export const looseFlagQuerySchema = z
  .transform((value: boolean) => (String(value) === 'false' ? false : value))
  .pipe(z.coerce.boolean())
  .optional()
  .meta({ type: 'boolean' });
