import { recordQuery } from '../query-values';
import type { IRangesQuery } from './ranges';

export const rangesParams = <Query extends IRangesQuery>(query: Query) =>
  recordQuery<IRangesQuery>(query, ['filter', 'orderBy', 'groupBy', 'ranges', 'collapsedGroupIds']);
