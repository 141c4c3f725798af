import { splitGatewayModelId } from './gateway-model-id';
import type { ImageModelConfig } from './image-model-config';
import { IMAGE_MODEL_CONFIGS } from './image-model-configs';

/** Every function here hands out the records of the catalogue themselves. */

export const getImageModelConfig = (provider: string, model: string): ImageModelConfig | undefined =>
  IMAGE_MODEL_CONFIGS.find((config) => config.provider === provider && config.model === model);

export const getImageModelsByProvider = (provider: string): ImageModelConfig[] =>
  IMAGE_MODEL_CONFIGS.filter((config) => config.provider === provider);

export const getPureImageModels = (): ImageModelConfig[] =>
  IMAGE_MODEL_CONFIGS.filter(({ modelType }) => modelType === 'image');

export const getImageModelCatalogId = ({ provider, model }: Pick<ImageModelConfig, 'provider' | 'model'>) =>
  `${provider}/${model}`;

/** Two providers may serve a model under one id. Without the provider it is neither then. */
function getOnlyModelCalled(model: string): ImageModelConfig | undefined {
  const [config, ...others] = IMAGE_MODEL_CONFIGS.filter((each) => each.model === model);
  return others.length ? undefined : config;
}

export function getImageModelConfigByGatewayId(id: string): ImageModelConfig | undefined {
  const { provider, model } = splitGatewayModelId(id);
  if (!model) return getOnlyModelCalled(id);
  return (
    getImageModelConfig(provider, model) ??
    // Some models have a slash in their own id, and come without the provider of the catalogue.
    IMAGE_MODEL_CONFIGS.find((config) => config.model === id) ??
    getOnlyModelCalled(model)
  );
}
