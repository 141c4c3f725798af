// What the second entry passes on of the administration. The index beside it belongs to the first.
export * from './setting-extension';
export * from './ai-model-catalog';
