export * from './env-variable-key';
export * from './env-variable-value';
export * from './env-variable';
export * from './list-env';
export * from './upsert-env';
export * from './update-env';
export * from './delete-env';
