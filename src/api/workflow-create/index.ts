export * from './create-workflow';
