export * from './search-access-path-recommendation';
export * from './analyze-table-query-ops-search-access-paths';
export * from './analyze-table-query-ops-search-vectors';
export * from './execute-table-query-ops-search-access-path';
export * from './execute-table-query-ops-search-vector';
