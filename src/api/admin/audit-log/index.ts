export * from './audit-log-action';
export * from './audit-log';
export * from './get-audit-log-list';
export * from './get-audit-log-operator-list';
export * from './get-audit-log-base-list';
export * from './audit-payload';
