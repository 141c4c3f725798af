import type { IGetAIConfig } from '@/api/ai/get-ai-config';

import { buildChatModelMenu } from './chat-model-menu';
import { groupChatModels, isGatewayModelKey, listChatModels, splitModelLabel } from './chat-models';

const gateway = (id: string) => `aiGateway@${id}@orvane`;
const gatewayModels = [
  { id: 'acme/big', label: 'Big' },
  { id: 'acme/small', label: 'Small' },
  { id: 'acme/off', label: 'Off', enabled: false },
  { id: 'acme/painter', label: 'Painter', modelType: 'language' as const, tags: ['image-generation'] },
];
const config = {
  llmProviders: [
    { type: 'openai', name: 'Ours', models: ' own-1 ,, vendor/own-2 ', modelConfigs: { 'own-1': { label: 'Own' } } },
    {
      type: 'aiGateway',
      name: 'House',
      models: 'house-1,eyes',
      isInstance: true,
      modelConfigs: { eyes: { isImageModel: true } },
    },
  ],
  gatewayModels,
  chatModel: { lg: gateway('acme/big') },
} as IGetAIConfig;
const withChatModel = (chatModel: IGetAIConfig['chatModel']) => ({ ...config, chatModel });

const keys = (models: { modelKey: string }[]) => models.map(({ modelKey }) => modelKey);

test('the models of providers, then those of the gateway, but only what writes text', () => {
  const groups = groupChatModels(listChatModels(config));
  expect(keys(groups.space)).toEqual(['openai@own-1@Ours', 'openai@vendor/own-2@Ours']);
  expect(keys(groups.recommended)).toEqual([gateway('acme/big'), gateway('acme/small')]);
  expect(keys(groups.system)).toEqual(['aiGateway@house-1@House']);
  expect(['AIGATEWAY@a@Orvane', 'aiGateway@a@House', ''].map(isGatewayModelKey)).toEqual([true, false, false]);
});

test.each([
  ['vendor/path/own', undefined, { name: 'own', path: 'vendor/path' }],
  ['/own', undefined, { name: '/own' }],
  ['own/', undefined, { name: 'own/' }],
  ['vendor/own', 'Fast/Cheap', { name: 'Fast/Cheap' }],
])('%s with the label %s', (id, label = id, expected) => {
  expect(splitModelLabel({ modelKey: `openai@${id}@Ours`, label })).toEqual(expected);
});

const big = gateway('acme/big');
const small = gateway('acme/small');
test.each<[string, IGetAIConfig | undefined, string | undefined, [explicit?: string, shown?: string, legacy?: string]]>(
  [
    ['nothing chosen', config, undefined, [undefined, 'lg']],
    ['a model that a tier stands for', config, big, ['lg', 'lg']],
    ['a model without a tier', config, small, [small, small, small]],
    ['a model of the space', config, 'openai@own-1@Ours', ['openai@own-1@Ours', 'openai@own-1@Ours']],
    ['a tier that is not offered', config, 'xl', [undefined, 'lg']],
    [
      'a default that the server does not name',
      withChatModel({ lg: big, sm: small, defaultTier: 'sm' }),
      undefined,
      ['sm', 'sm'],
    ],
    [
      'a default that the server names',
      withChatModel({ lg: big, defaultSelection: 'md' }),
      undefined,
      [undefined, 'md'],
    ],
    ['no configuration', undefined, small, [small, small]],
    ['no configuration and nothing chosen', undefined, undefined, []],
  ],
)('%s', (_, settings, wanted, [explicit, shown, legacy]) => {
  const menu = buildChatModelMenu(settings, wanted);
  expect([menu.explicitSelection, menu.selection, menu.legacyModel?.modelKey]).toEqual([explicit, shown, legacy]);
});
