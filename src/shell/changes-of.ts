const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * What somebody has changed of a record since they saw it. Put onto the record as it is now, it keeps what others have changed
 * meanwhile.
 */
export const changesOf = <Entry extends object>(seen: Entry, wanted: Entry): Partial<Entry> =>
  Object.fromEntries(
    Object.entries(wanted).filter(([name, value]) => !isSame(value, seen[name as keyof Entry])),
  ) as Partial<Entry>;
