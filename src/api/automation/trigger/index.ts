export * from './trigger-type';
export * from './kind';
export * from './trigger-interval';
export * from './trigger';
export * from './create-workflow-trigger';
export * from './update-workflow-trigger';
export * from './generate-webhook-token';
export * from './list-mailboxes';
