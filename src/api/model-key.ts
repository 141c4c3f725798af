import { z } from 'zod';

import type { ILLMProvider } from './admin/llm-provider';
import { INSTANCE_PROVIDER_NAME } from './admin/provider-name';

/**
 * A model key consists of the provider's type, the model's id and the provider's name, with "@" between them. Small and
 * capital letters make a difference only in the model's id.
 */
export const isFullModelKey = (modelKey?: string): modelKey is string => {
  const parts = modelKey?.split('@') ?? [];
  return parts.length === 3 && parts.every(Boolean);
};

export const modelKeySchema = z
  .string()
  .refine((key) => !key || isFullModelKey(key), { message: "Model key must be 'type@model@name'" });

type IModelSource = Pick<ILLMProvider, 'type' | 'name' | 'models'>;

export const providerModelIds = ({ models = '' }: Pick<IModelSource, 'models'>): string[] =>
  models
    .split(',')
    .map((id) => id.trim())
    .filter(Boolean);

export function findProviderForModelKey<Provider extends IModelSource>(
  providers: Provider[] | undefined,
  modelKey: string,
): Provider | undefined {
  if (!isFullModelKey(modelKey)) return undefined;
  const [type, modelId, name] = modelKey.split('@');
  const isSame = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();
  const candidates = (providers ?? []).filter((one) => isSame(one.type, type) && isSame(one.name, name));
  const owner = candidates.find((provider) => providerModelIds(provider).includes(modelId));
  if (owner) return owner;
  // A provider that a customer has brought may have models that are not in its list. The provider of the instance has
  // no others.
  return candidates.length === 1 && !isSame(name, INSTANCE_PROVIDER_NAME) ? candidates[0] : undefined;
}

export interface IDuplicateProviderModel {
  model: string;
  /** The names of the two providers. */
  providers: [string, string];
}

/** Finds a model that two providers offer under the same key. */
export function findDuplicateProviderModel(
  providers: (IModelSource & Pick<ILLMProvider, 'displayName'>)[] = [],
): IDuplicateProviderModel | undefined {
  const labels = providers.map(({ displayName, name }) => displayName || name);
  const owners = new Map<string, number>();
  for (const [index, provider] of providers.entries()) {
    for (const model of providerModelIds(provider)) {
      const key = `${provider.type.toLowerCase()}@${model}@${provider.name.toLowerCase()}`;
      const owner = owners.get(key) ?? index;
      if (owner !== index) return { model, providers: [labels[owner], labels[index]] };
      owners.set(key, index);
    }
  }
  return undefined;
}
