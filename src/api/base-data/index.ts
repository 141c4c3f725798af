export * from './sql-query-base';
export * from './sign-attachment-urls';
