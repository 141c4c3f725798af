import { DEFAULT_MODEL_TIER } from '@/api/admin/model-tier';
import type { IGetAIConfig } from '@/api/ai/get-ai-config';
import { getDefaultModelSelection } from '@/api/chat/default-model-selection';
import {
  buildModelTierOptions,
  type ModelTierOption,
  normalizeModelSelection,
} from '@/chat-core/models/model-selection';

import { type ChatModelOption, groupChatModels, listChatModels } from './chat-models';

/** The models to choose from in a chat. A selection is the id of a tier or the key of a model. */
export interface ChatModelMenu {
  models: ChatModelOption[];
  tiers: ModelTierOption<ChatModelOption>[];
  /** The selection that answers if the user has chosen none. */
  defaultSelection?: string;
  /**
   * A default that has to be sent with the message, because the server would choose another one by itself. For outside callers:
   * `explicitSelection` has it already.
   */
  impliedSelection?: string;
  /** The selection to send with a message. */
  explicitSelection?: string;
  /** The selection that the menu shows as chosen. */
  selection?: string;
  /** The models of the space alone, for outside callers. */
  spaceModels: ChatModelOption[];
  /** The chosen model, if the menu does not list it any more. */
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
