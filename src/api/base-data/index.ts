export * from './base-structure-config';
export * from './sql-query-base';
export * from './sign-attachment-urls';
