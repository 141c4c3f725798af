import type { TFunction } from 'i18next';

import { providerDisplayName } from '@/api/credential/provider-name';
import type { ConnectableService } from '@/chat-core/connectors/connectable-service';
import { plainName } from '@/content/files/plain-name';

const MAX_LETTERS = 24;
/** "slack" and "google_calendar". More words could make a sentence. */
const PLAIN = /^[a-z\d]+(?:[_-][a-z\d]+)?$/i;

/**
 * What a request for an account calls the service. The agent may have written anything as the name of one that the server doesn't
 * know. In a text of the client that would read as the client's own words, so it is short and stands in quotation marks.
 */
export function serviceLabel(t: TFunction, provider: string, service?: ConnectableService): string {
  if (service) return service.name;
  if (provider.length <= MAX_LETTERS && PLAIN.test(provider))
    return provider.split(/[_-]/).map(providerDisplayName).join(' ');
  const letters = [...plainName(provider.replace(/[^\p{L}\p{M}\p{N}]+/gu, ' '))];
  const text = letters.slice(0, MAX_LETTERS).join('').trim();
  return t('safety.quoted', { text: letters.length > MAX_LETTERS ? `${text}…` : text });
}
