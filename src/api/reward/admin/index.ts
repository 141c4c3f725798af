export * from './get-admin-reward-overview';
export * from './get-admin-reward-list';
export * from './get-admin-reward-spaces';
export * from './get-admin-reward-detail';
export * from './export-admin-reward-list';
