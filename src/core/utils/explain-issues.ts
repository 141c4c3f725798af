import { z } from 'zod';

type Issue = Pick<z.core.$ZodIssue, 'path' | 'message'> & {
  /** The properties that a form does not know. */
  keys?: readonly string[];
  errors?: readonly (readonly Issue[])[];
};

/** One line that says where a schema found what. */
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

/** The message of a union, which by itself says only that no form fits: what keeps the value from the nearest one. */
export const explainNearestForm = ({ errors }: { errors: readonly (readonly Issue[])[] }): string => {
  const [nearest] = errors
    .flatMap(getForms)
    .sort((a, b) => countFaults(a) - countFaults(b) || b[0].path.length - a[0].path.length);
  return explainIssues(nearest);
};
