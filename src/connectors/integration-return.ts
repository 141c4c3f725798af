import { isSameService } from '@/chat-core/connectors/connectable-service';
import { getAppUrl } from '@/device/auth-browser';
import { parseUrl } from '@/shell/server-url';

const STATUSES = ['connected', 'picked', 'cancelled', 'failed'] as const;

/** What a page that connects a service, or picks something there, answers with. */
export interface IntegrationReturn {
  status: (typeof STATUSES)[number];
  provider?: string;
  integrationId?: string;
  /** One word that tells the client what went wrong. */
  error?: string;
  state?: string;
}

export const INTEGRATION_RETURN_PATH = 'integrations/callback';

export const getIntegrationReturnUrl = (state: string) =>
  `${getAppUrl(INTEGRATION_RETURN_PATH)}?state=${encodeURIComponent(state)}`;

export function parseIntegrationReturn(url: string): IntegrationReturn | undefined {
  const query = parseUrl(url)?.searchParams;
  const status = STATUSES.find((known) => known === query?.get('status'));
  if (!query || !status) return undefined;
  const read = (name: string) => query.get(name) ?? undefined;
  return {
    status,
    provider: read('provider'),
    integrationId: read('integrationId'),
    error: read('error'),
    state: read('state'),
  };
}

/** A link that leads into the app may come from anybody: only the state tells that it answers this session. */
export const answersSession = (answer: IntegrationReturn, session: { state: string; provider: string }) =>
  answer.state === session.state && Boolean(answer.provider) && isSameService(answer.provider!, session.provider);
