export * from './integration';
export * from './get-integration-list';
export * from './create-integration';
export * from './update-integration';
export * from './delete-integration';
export * from './test-integration-llm';
