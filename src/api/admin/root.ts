// The part of the administration that belongs to the second entry, `src/api/root.ts`. The index in this folder belongs
// to the first one.
export * from './user';
export * from './space';
export * from './organization';
export * from './audit-log';
export * from './observability';
export * from './sandbox';
export * from './setting-extension';
export * from './ai-model-catalog';
export * from './v2-rollout';
export * from './system-field-backfill';
export * from './jwt-credential';
export * from './announcement';
export * from './integrity';
export * from './cipher-reencrypt';
