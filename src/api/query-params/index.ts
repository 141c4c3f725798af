export * from './save-query-params';
