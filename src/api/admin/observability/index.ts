export * from './workflow';
export * from './table-query-ops';
export * from './computed-outbox';
export * from './task-queue';
