export * from './get-row-count-detail';
export * from './refresh-row-count';
