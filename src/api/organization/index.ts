export * from './own/get-organization-me';
export * from './own/get-department-list';
export * from './own/get-department-users';
