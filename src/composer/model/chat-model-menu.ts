import { DEFAULT_MODEL_TIER } from '@/api/admin/model-tier';
import type { IGetAIConfig } from '@/api/ai/get-ai-config';
import { getDefaultModelSelection } from '@/api/chat/default-model-selection';
import {
  buildModelTierOptions,
  type ModelTierOption,
  normalizeModelSelection,
} from '@/chat-core/models/model-selection';

import { type ChatModelOption, groupChatModels, listChatModels } from './chat-models';

/** What answers in a chat. A selection is the id of a tier or the key of a model. */
export interface ChatModelMenu {
  models: ChatModelOption[];
  tiers: ModelTierOption<ChatModelOption>[];
  /** What answers when the user chose nothing. */
  defaultSelection?: string;
  /** A default that the server would not take by itself, and so has to be told. */
  impliedSelection?: string;
  /** What to send with a message. */
  explicitSelection?: string;
  /** What is shown as chosen. */
  selection?: string;
  spaceModels: ChatModelOption[];
  /** A chosen model that the menu would not list otherwise. */
  legacyModel?: ChatModelOption;
}

export function buildChatModelMenu(config?: IGetAIConfig, wanted?: string): ChatModelMenu {
  const settings = config?.chatModel;
  const models = config ? listChatModels(config) : [];
  const tiers = buildModelTierOptions(settings, models);
  const spaceModels = groupChatModels(models).space;

  const computedDefault = getDefaultModelSelection(settings)?.selection;
  const defaultSelection = settings?.defaultSelection || computedDefault;
  // A server that names no default of its own runs on "lg", whatever the configuration says.
  const isImplied = !settings?.defaultSelection && computedDefault !== DEFAULT_MODEL_TIER && tiers.length > 0;
  const impliedSelection = isImplied ? computedDefault : undefined;

  const offered = normalizeModelSelection(wanted, config && tiers, settings?.offeredModelKeys);
  const explicitSelection = offered ?? (wanted ? undefined : impliedSelection);
  const selection = explicitSelection ?? defaultSelection;

  const isTier = tiers.some(({ id }) => id === selection);
  const legacyModel =
    tiers.length && !isTier
      ? models.find((model) => model.modelKey === selection && !spaceModels.includes(model))
      : undefined;

  return {
    models,
    tiers,
    defaultSelection,
    impliedSelection,
    explicitSelection,
    selection,
    spaceModels,
    legacyModel,
  };
}
