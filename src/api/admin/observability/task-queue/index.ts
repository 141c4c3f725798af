export * from './get-task-queue-overview';
export * from './get-task-queue-stalled';
export * from './get-task-queue-space-tasks';
export * from './cancel-task-queue-task';
