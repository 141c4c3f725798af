export * from './register-push-device';
export * from './unregister-push-device';
export * from './report-push-presence';
export * from './clear-push-presence';
