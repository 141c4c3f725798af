// Only these names are for callers, so they are listed one by one.
export { DEFAULT_ASPECT_RATIO_CANDIDATES, DEFAULT_IMAGE_SIZE_CANDIDATES } from './dimension-lists';
export { getOpenAIGptImage2SizeMeta } from './gpt-image-2-sizes';
export * from './image-dimensions';
export * from './image-request-schemas';
export type { ImageModelConfig } from './image-model-config';
export { IMAGE_MODEL_CONFIGS } from './image-model-configs';
export * from './find-image-model';
export * from './image-model-options';
export {
  getImageGenerationInputMode,
  ImageGenerationInputMode,
  supportsImageEditPromptForImageGeneration,
  supportsImageInputForImageGeneration,
  supportsImageInputForImageModel,
} from './image-input';
export * from './known-image-model';
export * from './image-model-of-key';
