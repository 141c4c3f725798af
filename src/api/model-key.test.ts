import { LLMProviderType } from './admin/llm-provider';
import { findDuplicateProviderModel, findProviderForModelKey, modelKeySchema } from './model-key';

const provider = (name: string, models: string, displayName = '') => ({
  type: LLMProviderType.OPENAI,
  name,
  models,
  displayName,
});

test.each([
  ['', true],
  ['openai@gpt-4o@main', true],
  ['openai@gpt-4o', false],
  ['openai@@main', false],
  ['openai@gpt-4o@main@2', false],
])('model key "%s" is accepted: %s', (key, accepted) => {
  expect(modelKeySchema.safeParse(key).success).toBe(accepted);
});

test.each([
  ['the one that lists the model', ['main gpt-3', 'main  gpt-4o ,,x'], 'OpenAI@gpt-4o@MAIN', 1],
  ['the only one of that name, although it does not list it', ['main gpt-3', 'other gpt-4o'], 'openai@GPT-4o@main', 0],
  ['none of two that do not list it', ['main gpt-3', 'main gpt-4'], 'openai@gpt-4o@main', undefined],
  ['no model that the instance does not list', ['Orvane gpt-3'], 'openai@gpt-4o@orvane', undefined],
  ['nothing for half a key', ['main gpt-4o'], 'openai@gpt-4o', undefined],
])('the provider of a key: %s', (_, list, key, index) => {
  const providers = list.map((text) => provider(text.split(' ')[0], text.slice(text.indexOf(' '))));
  expect(findProviderForModelKey(providers, key)).toBe(index === undefined ? undefined : providers[index]);
});

test('two providers may not offer one model under the same key', () => {
  const providers = [
    provider('main', 'gpt-3, gpt-4o, gpt-4o'),
    provider('other', 'gpt-4o'),
    provider('MAIN', 'gpt-4o', 'Second'),
  ];
  expect(findDuplicateProviderModel(providers)).toEqual({ model: 'gpt-4o', providers: ['main', 'Second'] });
  expect(findDuplicateProviderModel(providers.slice(0, 2))).toBeUndefined();
});
