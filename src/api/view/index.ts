export * from './get-view-list';
