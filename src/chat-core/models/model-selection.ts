import { getOfferedTierModelKey, isModelTierId, MODEL_TIER_IDS, type ModelTierId } from '@/api/admin/model-tier';
import type { IChatModelResponse } from '@/api/ai/get-ai-config';

export { formatCreditRatio } from '@/api/admin/model-tier';

export interface ModelEntry {
  modelKey: string;
  label: string;
}

export interface ModelTierOption<Model extends ModelEntry = ModelEntry> {
  id: ModelTierId;
  modelKey: string;
  model?: Model;
  /** What the tier costs in relation to others. */
  creditRatio?: number;
}

type TierLabels = Record<ModelTierId, string>;

/** The tiers that a base offers, in the order of their menu. */
export const buildModelTierOptions = <Model extends ModelEntry>(
  settings: IChatModelResponse | null | undefined,
  models: Model[],
): ModelTierOption<Model>[] =>
  MODEL_TIER_IDS.flatMap((id) => {
    const modelKey = getOfferedTierModelKey(settings, id);
    if (!modelKey) return [];
    const model = models.find((entry) => entry.modelKey === modelKey);
    return { id, modelKey, model, creditRatio: settings?.tierCreditRatio?.[id] };
  });

export function parseChatModelKey(modelKey?: string): { type?: string; model?: string; name?: string } {
  if (!modelKey) return {};
  const [type, model, name] = modelKey.split('@');
  return { type, model, name };
}

export const modelLabelOf = (entry?: ModelEntry, modelKey?: string): string =>
  entry?.label || parseChatModelKey(modelKey).model || modelKey || '';

/** What to call a selection: the id of a tier or the key of a model. */
export function selectionLabel(selection: string, models: ModelEntry[], labels: TierLabels): string {
  if (isModelTierId(selection)) return labels[selection];
  const entry = models.find(({ modelKey }) => modelKey === selection);
  return modelLabelOf(entry, selection);
}

/** What to call a selection that is no longer offered: its model is listed nowhere, so its id has to do. */
export function unavailablePickLabel(selection: string, labels: TierLabels): string {
  if (isModelTierId(selection)) return labels[selection];
  const model = parseChatModelKey(selection).model || selection;
  return model.split('/').at(-1) || model;
}

/**
 * A stored selection in the form that can be used now. While the configuration is not loaded, the selection stays as it is.
 */
export function normalizeModelSelection(
  selection?: string,
  tiers?: ModelTierOption[],
  offeredModelKeys?: string[],
): string | undefined {
  if (!selection) return undefined;
  if (!tiers) return selection;
  if (isModelTierId(selection)) return tiers.some(({ id }) => id === selection) ? selection : undefined;
  const tier = tiers.find(({ modelKey }) => modelKey === selection);
  if (tier) return tier.id;
  return !offeredModelKeys || offeredModelKeys.includes(selection) ? selection : undefined;
}
