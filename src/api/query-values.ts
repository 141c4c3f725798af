/**
 * Refuses an empty list, because a query can't hold one. The server would get no list at all, and take all records
 * where the caller meant none.
 */
export function refuseEmptyList<List extends readonly unknown[]>(name: string, list: List): List {
  if (list.length === 0) throw new Error(`${name} is empty, and a query without it would mean everything`);
  return list;
}

/**
 * Writes these parameters of a record query as JSON text. Most endpoints know null as a value, which is sent as "null".
 * For the others, `isValue` leaves it out.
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
