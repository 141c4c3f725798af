import { z } from 'zod';

import { MOST_NESTED } from './limit-nesting';

/** Gives the values that are nested directly in a value. */
type GroupsIn = (value: any) => unknown;

const isNestedTooDeeply = (value: unknown, groupsIn: GroupsIn): boolean => {
  let groups = [value];
  for (let depth = 0; groups.length; depth += 1) {
    if (depth > MOST_NESTED) return true;
    groups = groups.flatMap((group) => groupsIn(Object(group))).filter(Boolean);
  }
  return false;
};

/** Makes a recursive schema refuse values that are nested so deeply that parsing them would fill the stack. */
export const limitGroups = <Schema extends z.ZodType>(schema: Schema, groupsIn: GroupsIn) =>
  z.preprocess((value, context) => {
    if (!isNestedTooDeeply(value, groupsIn)) return value;
    context.addIssue(`More than ${MOST_NESTED} groups stand in one another`);
    return z.NEVER;
  }, schema);
