import {
  DEFAULT_MODEL_TIER,
  getDefaultModelTier,
  getOfferedTierModelKey,
  type IModelTiers,
  type ModelTierId,
} from '../admin/model-tier';

export interface IModelSelection {
  /** The id of a tier or the key of a model. */
  selection: string;
  modelKey: string;
  modelTier?: ModelTierId;
}

/** What a chat runs on when the user picked nothing. */
export function getDefaultModelSelection(tiers?: IModelTiers | null): IModelSelection | undefined {
  for (const modelTier of [getDefaultModelTier(tiers), DEFAULT_MODEL_TIER]) {
    const modelKey = getOfferedTierModelKey(tiers, modelTier);
    if (modelKey) return { selection: modelTier, modelKey, modelTier };
  }
  // Models that a space brings itself come without tiers, and "lg" names the one to use.
  return tiers?.lg ? { selection: tiers.lg, modelKey: tiers.lg } : undefined;
}

export const getDefaultChatModelKey = (tiers?: IModelTiers | null) => getDefaultModelSelection(tiers)?.modelKey;
