/** An empty list leaves no trace in a query: the request would mean everything where its caller meant nothing. */
export function refuseEmptyList<List extends readonly unknown[]>(name: string, list: List): List {
  if (list.length === 0) throw new Error(`${name} is empty, and a query without it would mean everything`);
  return list;
}

/**
 * A query of records with these members as JSON text. Null is a value to most endpoints and goes as "null"; where it is
 * none, `isValue` keeps it out.
 */
export function recordQuery<Query extends object>(
  query: Query & { selectedRecordIds?: string[] },
  jsonMembers: (keyof Query)[],
  isValue: (value: unknown) => unknown = () => true,
) {
  if (query.selectedRecordIds) refuseEmptyList('selectedRecordIds', query.selectedRecordIds);
  const texts = jsonMembers.map((name) => [name, isValue(query[name]) ? JSON.stringify(query[name]) : undefined]);
  return { ...query, ...Object.fromEntries(texts) };
}
