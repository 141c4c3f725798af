import { splitGatewayModelId } from './gateway-model-id';
import type { ImageModelConfig } from './image-model-config';
import { IMAGE_MODEL_CONFIGS } from './image-model-configs';

/** These functions give the records of the catalogue itself, not copies: don't change them. */

export const getImageModelConfig = (provider: string, model: string): ImageModelConfig | undefined =>
  IMAGE_MODEL_CONFIGS.find((config) => config.provider === provider && config.model === model);

export const getImageModelsByProvider = (provider: string): ImageModelConfig[] =>
  IMAGE_MODEL_CONFIGS.filter((config) => config.provider === provider);

export const getPureImageModels = (): ImageModelConfig[] =>
  IMAGE_MODEL_CONFIGS.filter(({ modelType }) => modelType === 'image');

export const getImageModelCatalogId = ({ provider, model }: Pick<ImageModelConfig, 'provider' | 'model'>) =>
  `${provider}/${model}`;

/**
 * Finds a model without its provider. If several providers have a model with this id, it could be any of them, and the
 * result is undefined.
 */
function getOnlyModelCalled(model: string): ImageModelConfig | undefined {
  const [config, ...others] = IMAGE_MODEL_CONFIGS.filter((each) => each.model === model);
  return others.length ? undefined : config;
}

export function getImageModelConfigByGatewayId(id: string): ImageModelConfig | undefined {
  const { provider, model } = splitGatewayModelId(id);
  if (!model) return getOnlyModelCalled(id);
  return (
    getImageModelConfig(provider, model) ??
    // Some ids of models have a slash in them, and come without a provider.
    IMAGE_MODEL_CONFIGS.find((config) => config.model === id) ??
    getOnlyModelCalled(model)
  );
}
