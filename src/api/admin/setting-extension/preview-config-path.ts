/** The parts of the AI configuration that a shared profile can hold. No part holds credentials of customers. */
const aiSections = [
  {
    path: 'aiConfig.llmApi',
    label: 'LLM API',
    description: 'Providers, gateway key, gateway base URL, and attachment transfer mode.',
  },
  { path: 'aiConfig.modelPool', label: 'Model Pool', description: 'Gateway model catalog and enablement.' },
  {
    path: 'aiConfig.defaultModels',
    label: 'Default Models',
    description: 'Chat, embedding, and translation model defaults.',
  },
  {
    path: 'aiConfig.modelMappings',
    label: 'Model Mappings',
    description: 'AI Gateway model to custom provider model mappings.',
  },
  {
    path: 'aiConfig.modelConfigs',
    label: 'Model Configs',
    description: 'Custom provider and gateway model pricing, ability, and metadata.',
  },
  {
    path: 'aiConfig.concurrency',
    label: 'Concurrency',
    description: 'Gateway API key groups, per-key limits, and key rotation settings.',
  },
  {
    path: 'aiConfig.realtimeTranscription',
    label: 'Realtime Transcription',
    description: 'Voice input provider, model, endpoint, and limits.',
  },
  {
    path: 'aiConfig.capabilities',
    label: 'Capabilities',
    description: 'Feature switches such as disabled actions and model selection.',
  },
] as const;

/** The settings that an instance can take over from the profile of another instance. */
export const PREVIEW_CONFIG_ITEMS = [
  {
    path: 'aiConfig',
    label: 'AI Config',
    description: 'Instance AI settings, split into maintainable sections.',
    children: aiSections,
  },
  {
    path: 'sandboxAgentConfig',
    label: 'Sandbox Agent Config',
    description: 'Agent defaults, effort, idle timeout, concurrency, and snapshot pointers.',
  },
  {
    path: 'appConfig',
    label: 'App Config',
    description: 'App Builder, Vercel proxy, custom domain, and app auth settings.',
  },
  { path: 'imConfig', label: 'IM Config', description: 'Internal messaging integration config.' },
  { path: 'emailConfig', label: 'Email Config', description: 'Notification and automation SMTP transport config.' },
] as const;

export const PREVIEW_CONFIG_AI_SECTION_PATHS = aiSections.map(({ path }) => path);
export const PREVIEW_CONFIG_TOP_LEVEL_PATHS = PREVIEW_CONFIG_ITEMS.map(({ path }) => path);

const [aiConfigPath, ...otherPaths] = PREVIEW_CONFIG_TOP_LEVEL_PATHS;
export const PREVIEW_CONFIG_PATHS = [aiConfigPath, ...PREVIEW_CONFIG_AI_SECTION_PATHS, ...otherPaths];
