import { getImageModelConfig, getImageModelConfigByGatewayId } from './find-image-model';
import { supportsImageInputForImageModel } from './image-input';
import { supportsImageGeneration } from './image-model-options';
import { LLMProviderType } from '../../admin/llm-provider';
import type { IImageModelAbility } from '../../admin/model-ability';

/** Finds the model at this provider only. Another provider may have a different model with the same id. */
function findKnownModel(providerType?: string, modelId?: string) {
  if (!providerType || !modelId) return undefined;
  return providerType === LLMProviderType.AI_GATEWAY
    ? getImageModelConfigByGatewayId(modelId)
    : getImageModelConfig(providerType, modelId);
}

export function supportsKnownImageInputForImageModel(providerType?: string, modelId?: string): boolean {
  const config = findKnownModel(providerType, modelId);
  return config !== undefined && supportsImageInputForImageModel(config);
}

export function getKnownImageModelAbility(providerType?: string, modelId?: string): IImageModelAbility | undefined {
  const config = findKnownModel(providerType, modelId);
  if (!config || !supportsImageGeneration(config.modelType, config.tags)) return undefined;
  return { generation: true, imageToImage: supportsImageInputForImageModel(config) };
}
