import type { FieldCore } from '@/core/fields/field-core';
import type { IRecord } from '@/core/tables/record';

/**
 * The text, the ids of the fields to search in, separated by commas (all fields without them), and whether the search
 * is on.
 */
export type ISearch = readonly [text?: string, fieldIds?: string, isOn?: boolean];

export interface ISearchHit {
  recordId: string;
  fieldId: string;
}

/** The cells that match a search, for highlighting. */
export function computeSearchHitIndex(
  records: readonly Pick<IRecord, 'id' | 'fields'>[],
  fields: readonly Pick<FieldCore, 'id' | 'matchSearch'>[],
  search?: ISearch,
): ISearchHit[] | undefined {
  const [text, fieldIds] = search ?? [];
  if (!text) return undefined;
  const candidates = fieldIds ? fields.filter(({ id }) => fieldIds.split(',').includes(id)) : fields;
  const options = { isSearchAllFields: !fieldIds };
  const hits = records.flatMap((record) =>
    candidates
      .filter((field) => field.matchSearch(record.fields[field.id], text, options))
      .map((field) => ({ recordId: record.id, fieldId: field.id })),
  );
  return hits.length ? hits : undefined;
}
