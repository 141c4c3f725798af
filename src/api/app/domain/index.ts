export * from './custom-domain';
export * from './add-custom-domain';
export * from './verify-custom-domain';
export * from './remove-custom-domain';
export * from './update-app-system-domain-prefix';
export * from './refresh-app-access-link';
