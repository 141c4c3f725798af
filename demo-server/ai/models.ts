import type { IGatewayModel } from '@/api/admin/gateway-model';
import { type ISimpleLLMProvider, LLMProviderType } from '@/api/admin/llm-provider';
import { INSTANCE_PROVIDER_NAME } from '@/api/admin/provider-name';

export const gatewayModels: IGatewayModel[] = [
  {
    id: 'anthropic/claude-opus-4',
    label: 'Claude Opus 4',
    ownedBy: 'anthropic',
    modelType: 'language',
    tags: ['reasoning', 'tool-use', 'vision', 'file-input'],
    contextWindow: 200_000,
    pricing: { input: '0.000015', output: '0.000075', inputCacheRead: '0.0000015' },
    i18nDescription: { en: 'For long and difficult work', zh: '适合复杂的长任务' },
  },
  {
    id: 'anthropic/claude-sonnet-4',
    label: 'Claude Sonnet 4',
    ownedBy: 'anthropic',
    modelType: 'language',
    tags: ['reasoning', 'tool-use', 'vision', 'file-input'],
    contextWindow: 200_000,
    pricing: { input: '0.000003', output: '0.000015', inputCacheRead: '0.0000003' },
    i18nDescription: { en: 'Thorough and quick', zh: '细致而迅速' },
    recommended: true,
  },
  {
    id: 'openai/gpt-4o-mini',
    label: 'GPT-4o mini',
    ownedBy: 'openai',
    modelType: 'language',
    tags: ['tool-use', 'vision'],
    contextWindow: 128_000,
    pricing: { input: '0.00000015', output: '0.0000006' },
    i18nDescription: { en: 'For short everyday questions', zh: '适合简短的日常问题' },
  },
  {
    id: 'google/imagen-4',
    label: 'Imagen 4',
    ownedBy: 'google',
    modelType: 'image',
    tags: ['image-generation'],
    isImageModel: true,
    pricing: { image: '0.04' },
  },
];

const keyOf = (id: string) => [LLMProviderType.AI_GATEWAY, id, INSTANCE_PROVIDER_NAME].join('@');

/** "md" has no model of its own and runs on that of "lg". */
export const chatModel = {
  xl: keyOf('anthropic/claude-opus-4'),
  lg: keyOf('anthropic/claude-sonnet-4'),
  sm: keyOf('openai/gpt-4o-mini'),
};

export const instanceProvider: ISimpleLLMProvider = {
  type: LLMProviderType.OLLAMA,
  name: 'house',
  models: 'qwen3:32b',
  isInstance: true,
  modelConfigs: { 'qwen3:32b': { label: 'Qwen 3 (in-house)', modelType: 'language' } },
};

export const spaceProvider: ISimpleLLMProvider = {
  type: LLMProviderType.MISTRAL,
  name: 'Nordwind',
  models: 'mistral-large-latest, mistral-small-latest',
  modelConfigs: { 'mistral-large-latest': { label: 'Mistral Large' } },
};
