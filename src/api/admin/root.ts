// What the second entry passes on of the administration. The index beside it belongs to the first.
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
