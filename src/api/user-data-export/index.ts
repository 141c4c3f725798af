export * from './data-export-request';
export * from './request-account-data-export';
export * from './request-space-data-export';
