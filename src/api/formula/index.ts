export * from './func-define';
export * from './get-formula-prompt';
