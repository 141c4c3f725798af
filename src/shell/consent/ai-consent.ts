import { HOSTED_DOMAINS, hostOf, matchesDomains, parseUrl } from '../server-url';

/** Raise this number to ask all users for their consent again. */
export const AI_CONSENT_VERSION = 1;

/** The companies whose AI the hosted service uses. For other servers, only their administrators know. */
export const ORVANE_AI_PROVIDERS = ['OpenAI'];

export const consentOrigin = (serverUrl: string) => parseUrl(serverUrl)?.origin ?? serverUrl;
export const consentHost = (serverUrl: string) => hostOf(serverUrl) ?? serverUrl;

export const namedAiProviders = (serverUrl: string): string[] | undefined =>
  matchesDomains(serverUrl, HOSTED_DOMAINS.slice(0, 1)) ? ORVANE_AI_PROVIDERS : undefined;

export const hasAiConsent = (consents: Record<string, number>, serverUrl: string) =>
  (consents[consentOrigin(serverUrl)] ?? 0) >= AI_CONSENT_VERSION;
