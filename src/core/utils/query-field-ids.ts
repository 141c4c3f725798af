import type { IFilter } from '@/core/filter/filter';
import { extractFieldIdsFromFilter } from '@/core/filter/filter-field-ids';
import { IdPrefix } from '@/core/id';

import type { ISearch } from './search-hit-index';

type LinkCell = string | readonly [fieldId: string, recordId: string];

/** The parts of a record query that name fields. */
export interface IFieldQuery {
  search?: ISearch;
  filter?: IFilter;
  orderBy?: readonly { fieldId: string }[] | null;
  groupBy?: readonly { fieldId: string }[] | null;
  filterLinkCellCandidate?: LinkCell;
  filterLinkCellSelected?: LinkCell;
  extraFieldIds?: readonly string[];
}

/** The ids of the fields that a search reads, or null when it may read any field. */
function searchedFieldIds([text, fieldIds, isOn]: ISearch = []): string[] | null {
  if (!text || !isOn) return [];
  const ids = (fieldIds ?? '').split(',');
  return ids.every((id) => id.startsWith(IdPrefix.Field)) ? ids : null;
}

/** The ids of the fields that a record query reads, or null when it may read any field. */
export function collectQueryFieldIds(query: IFieldQuery): Set<string> | null {
  const searched = searchedFieldIds(query.search);
  if (!searched) return null;
  const linkCells = [query.filterLinkCellCandidate, query.filterLinkCellSelected];
  return new Set([
    ...searched,
    ...extractFieldIdsFromFilter(query.filter, true),
    ...[...(query.orderBy ?? []), ...(query.groupBy ?? [])].map(({ fieldId }) => fieldId),
    ...linkCells.flatMap((cell) => (typeof cell === 'string' ? cell : (cell?.slice(0, 1) ?? []))),
    ...(query.extraFieldIds ?? []),
  ]);
}
