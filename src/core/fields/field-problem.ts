import type { z } from 'zod';

import type { ILocalization } from '@/core/localization';
import { explainNearestForm } from '@/core/utils/explain-issues';

/** What is wrong with the definition of a field. */
export interface IFieldProblem extends ILocalization {
  /** The path to the wrong property in the request. A problem of the request as a whole has none. */
  path?: string[];
  message: string;
}

/**
 * Reads a property of settings that may have any form: the rules for fields also run when a schema refuses the
 * settings.
 */
export const readProperty = (settings: unknown, name: string): unknown =>
  (settings as Record<string, unknown> | null | undefined)?.[name];

/**
 * Gives a problem for each required text that the settings lack. Each is named as in "link.foreignTableId": the group
 * where its translation stands, and the property.
 */
export const findMissingTexts = (place: string, settings: unknown, texts: string[], when: string): IFieldProblem[] =>
  texts.flatMap((text) => {
    const name = text.split('.')[1];
    if (typeof readProperty(settings, name) === 'string') return [];
    return { path: [place], message: `${name} is required ${when}`, i18nKey: `sdk:editor.${text}Required` };
  });

/** One line that says why a schema refuses the value, nothing when it accepts it. */
export const explainRefusal = (schema: z.ZodType, value: unknown): string | undefined => {
  const { error } = schema.safeParse(value);
  return error && explainNearestForm({ errors: [error.issues] });
};
