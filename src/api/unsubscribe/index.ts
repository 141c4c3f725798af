export * from './get-unsubscribe';
export * from './get-unsubscribe-list';
export * from './update-subscription';
export * from './export-unsubscribe-list';
export * from './import-unsubscribe-list';
export * from './unsubscribe-source';
