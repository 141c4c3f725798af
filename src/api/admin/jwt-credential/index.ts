export * from './get-admin-jwt-credential-apps';
export * from './refresh-admin-orvane-tokens';
export * from './refresh-admin-app-envs';
