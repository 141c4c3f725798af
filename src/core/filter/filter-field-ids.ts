import type { IFilter } from './filter';

/** The fields that the filter's conditions name, in their order; `unique` lists each of them once. */
export function extractFieldIdsFromFilter(filter?: IFilter, unique = false): string[] {
  const ids: string[] = [];
  const waiting = filter ? [filter] : [];
  for (let one = waiting.pop(); one; one = waiting.pop()) {
    if ('filterSet' in one) waiting.push(...[...one.filterSet].reverse());
    else ids.push(one.fieldId);
  }
  return unique ? [...new Set(ids)] : ids;
}
