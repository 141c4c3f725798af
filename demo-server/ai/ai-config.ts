import { GetAIConfigRoute } from '@/api/ai/get-ai-config';
import { getSandboxAgentConfigRoute } from '@/api/sandbox-agent/get-sandbox-agent-config';

import { answer } from '../router';
import { chatModel, gatewayModels, instanceProvider, spaceProvider } from './models';

export const aiConfigAnswers = [
  answer(GetAIConfigRoute, () => ({
    enable: true,
    llmProviders: [instanceProvider, spaceProvider],
    chatModel: { ...chatModel, tierCreditRatio: { xl: 5, lg: 1, md: 1, sm: 0.05 } },
    gatewayModels,
  })),

  answer(getSandboxAgentConfigRoute, () => ({
    enabled: true,
    defaultEffort: 'medium' as const,
    models: {},
    newSessionAgent: 'pi' as const,
  })),
];
