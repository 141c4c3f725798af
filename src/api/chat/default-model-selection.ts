import {
  DEFAULT_MODEL_TIER,
  getDefaultModelTier,
  getOfferedTierModelKey,
  type IModelTiers,
  type ModelTierId,
} from '../admin/model-tier';

export interface IModelSelection {
  /** The name of a level, such as "lg", or the key of a model. */
  selection: string;
  modelKey: string;
  modelTier?: ModelTierId;
}

/** The model of a chat whose user has not chosen any. */
export function getDefaultModelSelection(tiers?: IModelTiers | null): IModelSelection | undefined {
  for (const modelTier of [getDefaultModelTier(tiers), DEFAULT_MODEL_TIER]) {
    const modelKey = getOfferedTierModelKey(tiers, modelTier);
    if (modelKey) return { selection: modelTier, modelKey, modelTier };
  }
  // Models that a space has brought are not divided into levels. Then `lg` holds the one to use.
  return tiers?.lg ? { selection: tiers.lg, modelKey: tiers.lg } : undefined;
}

export const getDefaultChatModelKey = (tiers?: IModelTiers | null) => getDefaultModelSelection(tiers)?.modelKey;
