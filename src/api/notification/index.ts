export * from './get-notification-list';
export * from './update-notification-status';
export * from './notification-read-all';
export * from './get-notification-unread-count';
export * from './send-admin-notification';
export * from './create-app-notification';
