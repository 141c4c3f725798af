export * from './get-admin-integrity-bases';
export * from './admin-integrity-streams';
