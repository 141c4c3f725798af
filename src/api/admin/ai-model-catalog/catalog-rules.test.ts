import { resolveAiModelCatalogRules } from './catalog-rules';

const defaults = resolveAiModelCatalogRules();

test.each([
  ['one rule', { remoteSync: false }, { ...defaults, remoteSync: false }],
  [
    'an empty gateway',
    { gateway: {}, defaults: { maxTokens: 5 } },
    { ...defaults, defaults: { contextWindow: 200_000, maxTokens: 5 } },
  ],
  ['one bad rule among good ones', { remoteSync: false, hosts: [{ host: 'ai.example' }] }, defaults],
  ['no record', 'off', defaults],
])('rules that are given as %s', (_, value, rules) => {
  expect(resolveAiModelCatalogRules(value)).toEqual(rules);
});

test('a form that edits the defaults does not change them for others', () => {
  const form = resolveAiModelCatalogRules();
  form.gateway.vendors[0].provider = 'other';
  form.pins.push({ host: 'ai.example', model: 'a', entry: 'b/c' });
  expect(resolveAiModelCatalogRules()).toEqual({
    remoteSync: true,
    gateway: {
      vendors: [
        { vendor: 'openai', provider: 'openai' },
        { vendor: 'anthropic', provider: 'anthropic' },
      ],
      models: [],
    },
    defaults: { contextWindow: 200_000, maxTokens: 32_000 },
    hosts: [],
    pins: [],
  });
});
