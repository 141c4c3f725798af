export * from './reward';
export * from './claim-reward';
export * from './get-reward-credit-list';
export * from './get-reward';
export * from './admin';
