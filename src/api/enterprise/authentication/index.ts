export * from './authentication';
export * from './get-authentication';
export * from './get-authentication-list';
export * from './update-authentication';
export * from './create-authentication';
export * from './delete-authentication';
export * from './get-authentication-providers';
