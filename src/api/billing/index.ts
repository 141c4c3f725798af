export * from './credit-source-type';
export * from './get-credit-summary';
export * from './get-credit-detail';
export * from './get-credit-history-list';
export * from './get-row-count-detail';
export * from './refresh-row-count';
export * from './refresh-attachment-size';
