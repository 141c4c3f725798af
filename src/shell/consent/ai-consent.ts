import { HOSTED_DOMAINS, matchesDomains } from '../server-url';

/** Raising it asks everyone again. */
export const AI_CONSENT_VERSION = 1;

/** Whose AI the hosted service uses. Other servers have an administrator who knows. */
export const ORVANE_AI_PROVIDERS = ['OpenAI'];

function readAddress(serverUrl: string, part: 'origin' | 'host'): string {
  try {
    return new URL(serverUrl)[part];
  } catch {
    return serverUrl;
  }
}

export const consentOrigin = (serverUrl: string) => readAddress(serverUrl, 'origin');
export const consentHost = (serverUrl: string) => readAddress(serverUrl, 'host');

export const namedAiProviders = (serverUrl: string): string[] | undefined =>
  matchesDomains(serverUrl, HOSTED_DOMAINS.slice(0, 1)) ? ORVANE_AI_PROVIDERS : undefined;

export const hasAiConsent = (consents: Record<string, number>, serverUrl: string) =>
  (consents[consentOrigin(serverUrl)] ?? 0) >= AI_CONSENT_VERSION;
