export * from './site-icon';
export * from './get-app-site-info';
export * from './update-app-site-info';
