export * from './get-space-home';
