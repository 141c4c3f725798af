import { DEFAULT_IMAGE_SIZE_CANDIDATES } from './dimension-lists';
import { getImageModelCatalogId, getImageModelConfigByGatewayId } from './find-image-model';
import { splitModelId } from './gateway-model-id';
import type { ImageModelConfig } from './image-model-config';
import { supportsImageGeneration } from './image-model-options';
import { LLMProviderType } from '../../admin/llm-provider';

/** A model as the AI gateway tells it, in the gateway's form or in the instance's. */
interface IGatewayModelFacts {
  id: string;
  tags?: string[];
  modelType?: string;
  type?: string;
}

interface IImageModelOfKey {
  config: ImageModelConfig;
  modelId: string;
  tags: readonly string[];
}

/** The name of the provider, the last part of a model key, makes no difference here and may be missing. */
export function getImageModelIdFromModelKey(modelKey?: string): string | undefined {
  const [type, modelId] = modelKey?.split('@') ?? [];
  if (!type || !modelId) return undefined;
  return type === LLMProviderType.AI_GATEWAY ? modelId : `${type}/${modelId}`;
}

/** What is likely true of a model that is not in the catalogue; nothing if it does not draw. */
function describeUnknownModel(id: string, gatewayModel?: IGatewayModelFacts): ImageModelConfig | undefined {
  const { provider, model } = splitModelId(id);
  const names = provider && model ? { provider, model } : { provider: 'custom', model: id };
  const common = { ...names, displayName: id, tags: gatewayModel?.tags ?? [] };
  const kind = gatewayModel?.modelType ?? gatewayModel?.type;
  if (kind === 'image') {
    return {
      ...common,
      modelType: 'image',
      sizeType: 'size',
      supportedSizes: DEFAULT_IMAGE_SIZE_CANDIDATES,
      defaultSize: '1024x1024',
      supportsQuality: true,
    };
  }
  if (supportsImageGeneration(kind, common.tags)) return { ...common, modelType: 'language', sizeType: 'flexible' };
  // Only where the gateway has no word on it: not every Gemini model draws.
  if (kind || !/gemini/i.test(id)) return undefined;
  return { ...common, modelType: 'language', sizeType: 'flexible', tags: ['image-generation'] };
}

/** The record is a new one, with the tags of the gateway beside those of the catalogue. */
export function getImageModelConfigByModelKey(
  modelKey?: string,
  gatewayModels: readonly IGatewayModelFacts[] = [],
): IImageModelOfKey | undefined {
  const id = getImageModelIdFromModelKey(modelKey);
  if (!id) return undefined;
  const gatewayModel = gatewayModels.find((model) => model.id === id);
  const known = getImageModelConfigByGatewayId(id);
  const found = known
    ? { ...known, tags: [...(known.tags ?? []), ...(gatewayModel?.tags ?? [])] }
    : describeUnknownModel(id, gatewayModel);
  if (!found) return undefined;
  const config = { ...found, tags: [...new Set(found.tags)] };
  return { config, modelId: getImageModelCatalogId(config), tags: config.tags };
}
