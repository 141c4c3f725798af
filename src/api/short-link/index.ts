export * from './create-short-link';
export * from './get-short-link';
