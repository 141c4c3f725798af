export * from './delete-space-domain-verification';
export * from './get-space-domain-verification-list';
export * from './create-space-domain-verification';
export * from './send-space-domain-verification-email';
