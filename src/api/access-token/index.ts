export * from './create-access-token';
export * from './refresh-access-token';
export * from './delete-access-token';
export * from './list-access-token';
export * from './update-access-token';
export * from './get-access-token';
