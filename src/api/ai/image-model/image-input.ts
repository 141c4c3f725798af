import { getImageModelCatalogId } from './find-image-model';
import { splitGatewayModelId } from './gateway-model-id';
import type { ImageModelConfig } from './image-model-config';
import { isPromptControlledImageGenerationModel } from './image-model-options';

/** How an image model accepts pictures to start from. */
export enum ImageGenerationInputMode {
  None = 'none',
  MultimodalMessage = 'multimodal-message',
  ImageEditPrompt = 'image-edit-prompt',
}

const { ImageEditPrompt, MultimodalMessage, None } = ImageGenerationInputMode;
const requiredTags = ['image-generation'];

export const IMAGE_GENERATION_INPUT_CAPABILITY_RULES = [
  { provider: 'openai', modelPrefix: 'gpt-image-', requiredTags, mode: ImageEditPrompt },
  { provider: 'google', modelPrefix: 'gemini-', requiredTags, mode: MultimodalMessage },
  { provider: 'xai', modelPrefix: 'grok-imagine-image', requiredTags, mode: ImageEditPrompt },
  { provider: 'bytedance', modelPrefix: 'seedream-5.0-pro', requiredTags, mode: ImageEditPrompt },
  { provider: 'meta', modelPrefix: 'muse-image-', requiredTags, mode: ImageEditPrompt },
];

export function getImageGenerationInputMode(gatewayId: string, tags: readonly string[] = []): ImageGenerationInputMode {
  const { provider, model } = splitGatewayModelId(gatewayId);
  const rule = IMAGE_GENERATION_INPUT_CAPABILITY_RULES.find(
    (each) =>
      each.provider === provider &&
      model.startsWith(each.modelPrefix) &&
      each.requiredTags.every((tag) => tags.includes(tag)),
  );
  return rule?.mode ?? None;
}

export const supportsImageInputForImageGeneration = (gatewayId: string, tags?: readonly string[]): boolean =>
  getImageGenerationInputMode(gatewayId, tags) !== None;

export const supportsImageEditPromptForImageGeneration = (gatewayId: string, tags?: readonly string[]): boolean =>
  getImageGenerationInputMode(gatewayId, tags) === ImageEditPrompt;

export const supportsImageInputForImageModel = (
  config: ImageModelConfig,
  catalogId = getImageModelCatalogId(config),
  tags = config.tags,
): boolean => isPromptControlledImageGenerationModel(config) || supportsImageInputForImageGeneration(catalogId, tags);
