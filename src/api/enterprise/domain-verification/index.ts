export * from './delete-domain-verification';
export * from './get-domain-verification-list';
export * from './create-domain-verification';
export * from './send-domain-verification-email';
