import { type IGatewayModel } from '@/api/admin/gateway-model';
import { LLMProviderType } from '@/api/admin/llm-provider';
import { INSTANCE_PROVIDER_NAME } from '@/api/admin/provider-name';
import type { IGetAIConfig } from '@/api/ai/get-ai-config';
import { providerModelIds } from '@/api/model-key';
import { type ModelEntry, parseChatModelKey as parseModelKey } from '@/chat-core/models/model-selection';

export { parseModelKey };

type Described = Pick<IGatewayModel, 'isImageModel' | 'modelType' | 'tags' | 'description'>;

export interface ChatModelOption
  extends ModelEntry, Described, Pick<IGatewayModel, 'i18nDescription' | 'recommended' | 'pricing'> {
  /** The instance offers the model, and not a provider of the space. */
  isInstance?: boolean;
  isGateway?: boolean;
}

const describe = ({ isImageModel, modelType, tags, description }: Described): Described => ({
  isImageModel,
  modelType,
  tags,
  description,
});

const gatewayModelKey = (id: string) => [LLMProviderType.AI_GATEWAY, id, INSTANCE_PROVIDER_NAME].join('@');

export function isGatewayModelKey(key: string): boolean {
  const { type, name } = parseModelKey(key);
  const isSame = (one: string | undefined, other: string) => one?.toLowerCase() === other.toLowerCase();
  return isSame(type, LLMProviderType.AI_GATEWAY) && isSame(name, INSTANCE_PROVIDER_NAME);
}

const providerModels = ({ type, name, isInstance, modelConfigs, ...provider }: IGetAIConfig['llmProviders'][number]) =>
  providerModelIds(provider).map((id): ChatModelOption => {
    const settings = modelConfigs?.[id] ?? {};
    return { ...describe(settings), modelKey: [type, id, name].join('@'), label: settings.label || id, isInstance };
  });

const toOption = (model: IGatewayModel): ChatModelOption => ({
  ...describe(model),
  modelKey: gatewayModelKey(model.id),
  label: model.label,
  isInstance: true,
  isGateway: true,
  i18nDescription: model.i18nDescription,
  recommended: model.recommended,
  pricing: model.pricing,
});

function writesText({ tags, modelType, isImageModel }: ChatModelOption): boolean {
  if (tags?.includes('image-generation')) return false;
  return modelType ? modelType === 'language' : !isImageModel;
}

/** Every model that can answer in a chat of the base. */
export function listChatModels({ llmProviders, gatewayModels = [] }: IGetAIConfig): ChatModelOption[] {
  const enabled = gatewayModels.filter((model) => model.enabled !== false);
  return [...llmProviders.flatMap(providerModels), ...enabled.map(toOption)].filter(writesText);
}

export function groupChatModels(models: ChatModelOption[]) {
  const isGateway = (model: ChatModelOption) => model.isGateway || isGatewayModelKey(model.modelKey);
  return {
    space: models.filter((model) => !model.isInstance && !isGateway(model)),
    recommended: models.filter(isGateway),
    system: models.filter((model) => model.isInstance && !isGateway(model)),
  };
}

/** The label of a model without a name of its own is its id, such as "vendor/model". Splits that into name and path. */
export function splitModelLabel({ label, modelKey }: ModelEntry): { name: string; path?: string } {
  const [, path, name] = /^(.+)\/([^/]+)$/.exec(label) ?? [];
  return name && label === parseModelKey(modelKey).model ? { name, path } : { name: label };
}
