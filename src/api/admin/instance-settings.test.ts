import { sandboxAgentConfigSchema } from './setting-extension/sandbox-setting';
import { testLLMRoSchema } from './test-llm';
import { updateAiConfigRoSchema } from './update-ai-config';

const provider = { type: 'openai', name: 'work', apiKey: 'k', baseUrl: 'https://ai.example/v1' };

test.each([
  ['what is not sent stays as it was', 'llmApi', {}, {}],
  ['null takes a value out', 'llmApi', { llmProviders: null }, { llmProviders: null }],
  [
    'what belongs to another section is dropped',
    'modelPool',
    { gatewayModels: [], llmProviders: [] },
    { gatewayModels: [] },
  ],
])('a section of the AI configuration: %s', (_, section, patch, read) => {
  expect(updateAiConfigRoSchema.parse({ section, patch })).toEqual({ section, patch: read });
});

test('a provider is tested with its key and address, but may leave out its models', () => {
  expect(testLLMRoSchema.parse(provider)).toEqual({ ...provider, models: '' });
  expect(testLLMRoSchema.safeParse({ ...provider, apiKey: undefined }).success).toBe(false);
});

test('the sandbox configuration fills in what it lacks, except for what is optional as a whole', () => {
  const given = {
    resources: { cpu: 1.5 },
    resourceOverrides: { app: {}, space: {} },
    maintenance: { message: ' Soon ' },
  };
  expect(sandboxAgentConfigSchema.parse(given)).toEqual({
    models: {},
    streamIdleTimeout: 900,
    maxIdleTime: 1800,
    maxConcurrentChats: 3,
    defaultEffort: 'medium',
    resources: { cpu: 1.5, memory: 4, disk: 15 },
    resourceOverrides: { app: {} },
    maintenance: { enabled: false, message: 'Soon' },
  });
});
