export * from './deploy-progress-event';
export * from './deploy-app';
export * from './stream-deploy-app';
export * from './get-deploy-status';
export * from './unpublish-app';
