import { z } from 'zod';

type Issue = Pick<z.core.$ZodIssue, 'path' | 'message'> & {
  /** The names of the unknown properties, in an issue about these. */
  keys?: readonly string[];
  errors?: readonly (readonly Issue[])[];
};

/** Writes the issues in one line, each with the path to the wrong property. */
export const explainIssues = (issues: readonly Issue[]): string =>
  issues.map(({ path, message }) => (path.length ? `${z.core.toDotPath(path)}: ${message}` : message)).join('; ');

const getForms = (issues: readonly Issue[]): (readonly Issue[])[] => {
  const [{ path, errors }] = issues;
  if (issues.length > 1 || !errors?.length) return [issues];
  const forms = errors.flatMap(getForms);
  return forms.map((form) => form.map((issue) => ({ ...issue, path: [...path, ...issue.path] })));
};

const countFaults = (issues: readonly Issue[]): number =>
  issues.reduce((count, { keys }) => count + (keys?.length ?? 1), 0);

/**
 * The message for a value that no form of a union accepts. The library would say only that; this one says what is wrong
 * with the value in the form that is nearest to it.
 */
export const explainNearestForm = ({ errors }: { errors: readonly (readonly Issue[])[] }): string => {
  const [nearest] = errors
    .flatMap(getForms)
    .sort((a, b) => countFaults(a) - countFaults(b) || b[0].path.length - a[0].path.length);
  return explainIssues(nearest);
};
