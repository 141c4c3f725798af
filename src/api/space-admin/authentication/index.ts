export * from './get-space-authentication';
export * from './get-space-authentication-list';
export * from './update-space-authentication';
export * from './delete-space-authentication';
export * from './create-space-authentication';
export * from './get-space-authentication-providers';
