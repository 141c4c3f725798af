// What the second entry passes on of the administration. The index beside it belongs to the first.
export * from './user';
export * from './space';
export * from './organization';
export * from './audit-log';
export * from './observability';
export * from './setting-extension';
export * from './ai-model-catalog';
export * from './announcement';
export * from './integrity';
export * from './cipher-reencrypt';
