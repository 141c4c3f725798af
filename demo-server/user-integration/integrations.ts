/*
 * Answers which native integrations the caller has connected, narrowed to one provider if the
 * query names one. The accounts keep only the time of connection, which serves as the creation
 * time as well, so renewing an account moves both.
 */
import { IntegrationSource } from '@/api/composio-integration/integration-source';
import { getUserIntegrationListRoute } from '@/api/user-integration/get-user-integration-list';
import type { UserIntegrationProvider } from '@/api/user-integration/user-integration-provider';

import { answer } from '../router';
import { listAccounts } from './accounts';

export const userIntegrationAnswers = [
  answer(getUserIntegrationListRoute, ({ query, session }) => ({
    integrations: listAccounts(session.user.me.id, IntegrationSource.Native)
      .filter(({ service }) => !query.provider || service === query.provider)
      .map(({ id, userId, service, name, connectedTime }) => ({
        id,
        userId,
        provider: service as UserIntegrationProvider,
        name,
        createdTime: connectedTime,
        connectedTime,
        hasSecret: true,
      })),
  })),
];
