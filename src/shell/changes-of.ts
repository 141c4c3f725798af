const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other);

/**
 * The members of a record that somebody has changed since they read it. Saving only these keeps what others have changed in
 * the meantime.
 */
export const changesOf = <Entry extends object>(seen: Entry, wanted: Entry): Partial<Entry> =>
  Object.fromEntries(
    Object.entries(wanted).filter(([name, value]) => !isSame(value, seen[name as keyof Entry])),
  ) as Partial<Entry>;
