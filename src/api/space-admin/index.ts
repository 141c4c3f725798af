export * from './authentication';
export * from './domain-verification';
export * from './scheduling-limits';
