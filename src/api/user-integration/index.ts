export * from './user-integration-provider';
export * from './user-integration-metadata';
export * from './get-user-integration-list';
export * from './delete-user-integration';
export * from './update-user-integration-name';
export * from './get-user-integration-token';
export * from './changed-user-integration';
