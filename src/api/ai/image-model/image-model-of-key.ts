import { DEFAULT_IMAGE_SIZE_CANDIDATES } from './dimension-lists';
import { getImageModelCatalogId, getImageModelConfigByGatewayId } from './find-image-model';
import { splitModelId } from './gateway-model-id';
import type { ImageModelConfig } from './image-model-config';
import { supportsImageGeneration } from './image-model-options';
import { LLMProviderType } from '../../admin/llm-provider';

/** A model from the list of the AI gateway. The gateway and the settings of the instance name its kind differently. */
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

/**
 * Only the type of the provider and the id of the model count. The name of the provider at the end of a key may be
 * missing.
 */
export function getImageModelIdFromModelKey(modelKey?: string): string | undefined {
  const [type, modelId] = modelKey?.split('@') ?? [];
  if (!type || !modelId) return undefined;
  return type === LLMProviderType.AI_GATEWAY ? modelId : `${type}/${modelId}`;
}

/** A guess at what a model can do that is not in the catalogue. Undefined for a model that can't draw. */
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
  // If the gateway names the kind of a model, that decides. Otherwise every Gemini model is taken for one that draws.
  if (kind || !/gemini/i.test(id)) return undefined;
  return { ...common, modelType: 'language', sizeType: 'flexible', tags: ['image-generation'] };
}

/** Gives a copy of the record, with the tags of both the catalogue and the gateway. */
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
