export * from './announcement';
export * from './localized-text';
export * from './message-placeholder';
export * from './get-active-announcements';
