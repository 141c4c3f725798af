export * from './effort-level';
export * from './chat-error-code';
export * from './ai-generate-stream';
export * from './model-definition';
export * from './get-ai-config';
export * from './get-ai-disable-actions';
export * from './image-model';
export * from './realtime-transcription';
