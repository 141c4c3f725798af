export * from './field-key-type';
