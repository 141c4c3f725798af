import type { IFilter } from './filter';

/** The fields that the filter's conditions name, in their order; `unique` lists each of them once. */
export function extractFieldIdsFromFilter(filter?: IFilter, unique = false): string[] {
  if (!filter) return [];
  const ids =
    'filterSet' in filter ? filter.filterSet.flatMap((one) => extractFieldIdsFromFilter(one)) : [filter.fieldId];
  return unique ? [...new Set(ids)] : ids;
}
