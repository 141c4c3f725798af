export * from './authentication';
export * from './domain-verification';
