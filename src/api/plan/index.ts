export * from './graph';
export * from './plan-field';
export * from './plan-field-create';
export * from './plan-field-convert';
export * from './plan-field-delete';
