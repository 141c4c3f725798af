export * from './get-organization-me';
export * from './get-instance-organization';
