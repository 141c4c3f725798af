export * from './get-space-scheduling-limits';
export * from './update-space-scheduling-limits';
