import { IMAGE_RESOLUTIONS, ImageQuality } from '@/core/fields/ai-image';

import { getImageAspectRatioCandidates, getImageSizeCandidates } from './image-dimensions';
import type { ImageModelConfig } from './image-model-config';
import { IMAGE_MODEL_CONFIGS } from './image-model-configs';

/** What can be chosen for a picture, by model. */

export const supportsImageGeneration = (modelType: string | undefined, tags: readonly string[] = []): boolean =>
  modelType === 'image' || (modelType === 'language' && tags.includes('image-generation'));

/** Whether the model draws as a part of its text. Then all wishes about the image have to stand in the prompt. */
export const isPromptControlledImageGenerationModel = ({ modelType, tags }: ImageModelConfig): boolean =>
  modelType === 'language' && supportsImageGeneration(modelType, tags);

export const getMultimodalImageModels = (): ImageModelConfig[] =>
  IMAGE_MODEL_CONFIGS.filter(isPromptControlledImageGenerationModel);

export const supportsImageSizeSelection = (config: ImageModelConfig): boolean =>
  config.modelType === 'image' && config.sizeType !== 'aspectRatio' && getImageSizeCandidates(config).length > 0;

export const supportsImageAspectRatioSelection = (config: ImageModelConfig): boolean =>
  isPromptControlledImageGenerationModel(config) ||
  (config.sizeType !== 'size' && getImageAspectRatioCandidates(config).length > 0);

export const supportsImageCountSelection = ({ maxImagesPerCall }: ImageModelConfig): boolean => maxImagesPerCall !== 1;

type ImageResolution = (typeof IMAGE_RESOLUTIONS)[number];

export const getImageResolutionCandidates = (config: ImageModelConfig): readonly ImageResolution[] =>
  config.supportedResolutions ?? (isPromptControlledImageGenerationModel(config) ? [...IMAGE_RESOLUTIONS] : []);

/** Gives the resolution if the model supports it. For an unknown model every resolution is accepted. */
export function getSupportedImageResolution(config?: ImageModelConfig, resolution?: string): string | undefined {
  const isSupported = !config || getImageResolutionCandidates(config).some((candidate) => candidate === resolution);
  return isSupported ? resolution : undefined;
}

export function getImageQualityCandidates(config: ImageModelConfig): readonly ImageQuality[] {
  if (!config.supportsQuality) return [];
  return config.supportedQualities ?? Object.values(ImageQuality);
}
