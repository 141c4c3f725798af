export * from './archive-record-ids';
export * from './archive-records';
export * from './archive-records-stream';
export * from './export-archive-records-stream';
export * from './get-archive-items';
export * from './restore-archive-records';
export * from './delete-archive-items';
export * from './reset-archive';
