export * from './publish-plugin';
export * from './unpublish-plugin';
