export * from './organization-admin';
export * from './get-organization-list-for-admin';
export * from './create-organization-for-admin';
export * from './delete-organization-for-admin';
export * from './get-organization-admins-for-admin';
export * from './update-organization-admin-for-admin';
export * from './register-organization-domain-for-admin';
