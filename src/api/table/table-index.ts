import { z } from 'zod';

/** The kinds of indexes that a table can have. */
export enum TableIndex {
  search = 'search',
}
export const tableIndexTypeSchema = z.enum(TableIndex);

export const tableIndexQuerySchema = z.object({ type: tableIndexTypeSchema });

/** From this number of rows on, an index is recommended. */
export const RecommendedIndexRow = 10000;
