import { z } from 'zod';

type Issue = Pick<z.core.$ZodIssue, 'path' | 'message'> & { errors?: readonly (readonly Issue[])[] };

/** One line that says where a schema found what. */
export const explainIssues = (issues: readonly Issue[]): string =>
  issues.map(({ path, message }) => (path.length ? `${z.core.toDotPath(path)}: ${message}` : message)).join('; ');

const getForms = (issues: readonly Issue[]): (readonly Issue[])[] =>
  issues.length === 1 && issues[0].errors ? issues[0].errors.flatMap(getForms) : [issues];

/** The message of a union, which by itself says only that no form fits: what keeps the value from the nearest one. */
export const explainNearestForm = ({ errors }: { errors: readonly (readonly Issue[])[] }): string => {
  const [nearest] = errors.flatMap(getForms).sort((a, b) => a.length - b.length || b[0].path.length - a[0].path.length);
  return explainIssues(nearest);
};
