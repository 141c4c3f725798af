export * from './ai-generate';
export * from './media-generation';
export * from './media-task-request';
export * from './media-task';
export * from './create-media-task';
export * from './get-media-task';
export * from './cancel-media-task';
