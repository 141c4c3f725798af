export * from './catalog-model';
export * from './catalog-rules';
export * from './get-ai-model-catalog-status';
export * from './refresh-ai-model-catalog';
export * from './list-ai-model-catalog-models';
export * from './inspect-ai-model-catalog';
export * from './ai-model-catalog-rules-setting';
