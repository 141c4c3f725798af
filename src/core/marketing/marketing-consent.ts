/*
 * Turns the stored consent cookie into answers on what a visitor allows. The raw text goes through
 * tolerant decoding and then a filter that keeps known categories with a known status, so later
 * steps work on checked values. Where no choice is stored, the region decides: "row" grants and
 * "eea" denies. In the other direction, a full set of categories is built from the two switches
 * analytics and marketing.
 */
import { type ConsentRegion, consentRegionForCountry } from './consent-region';

export const MARKETING_CONSENT_COOKIE_NAME = 'orvane_consent';
export const MARKETING_CONSENT_MAX_AGE_SECONDS = 365 * 24 * 60 * 60;

/** The version of the banner. A new text needs a new version. */
export const CONSENT_BANNER_VERSION = '2026-10b';

export type ConsentStatus = 'granted' | 'denied';

const CONSENT_CATEGORIES = ['analytics_storage', 'ad_storage', 'ad_user_data', 'ad_personalization'] as const;
export type ConsentCategory = (typeof CONSENT_CATEGORIES)[number];
export type MarketingConsent = Partial<Record<ConsentCategory, ConsentStatus>>;

/**
 * Malformed escapes such as "100%" make decodeURIComponent throw. The text is then returned as it
 * came.
 */
function percentDecode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

/** Reads a cookie that may have been percent-encoded on its way, even twice. */
function parseCookieJson(raw: string): unknown {
  const decoded = percentDecode(raw);
  // The raw text comes first, because decoding valid JSON could change a "%" sequence inside one
  // of its values.
  for (const text of [raw, decoded, percentDecode(decoded)]) {
    try {
      return JSON.parse(text);
    } catch {
      // The text may still be encoded. The next form in the list may be valid.
    }
  }
  return undefined;
}

export function parseMarketingConsent(raw?: string): MarketingConsent | undefined {
  const stored = raw ? (parseCookieJson(raw) as Record<string, unknown> | null | undefined) : undefined;
  const consent: MarketingConsent = {};
  for (const category of CONSENT_CATEGORIES) {
    // The optional chaining covers JSON null. Arrays and strings have none of these keys, so they
    // end as undefined too.
    const status = stored?.[category];
    if (status === 'granted' || status === 'denied') consent[category] = status;
  }
  return Object.keys(consent).length ? consent : undefined;
}

/** Whether the visitor allows that their data reach the advertisers. */
export function parseMarketingAdConsent(
  cookies: Readonly<Record<string, string | undefined>>,
): ConsentStatus | undefined {
  const { ad_user_data: userData, ad_storage: storage } =
    parseMarketingConsent(cookies[MARKETING_CONSENT_COOKIE_NAME]) ?? {};
  // A denied ad_storage overrules the rest. Otherwise ad_user_data decides, and ad_storage stands
  // in when it is absent.
  return storage === 'denied' ? storage : (userData ?? storage);
}

export function adUserDataConsent({ consent, country }: { consent?: ConsentStatus; country?: string }) {
  const granted = consent ? consent === 'granted' : consentRegionForCountry(country) === 'row';
  return granted ? 'GRANTED' : 'DENIED';
}

const statusOf = (granted: boolean): ConsentStatus => (granted ? 'granted' : 'denied');

export function consentForCategories({ analytics, marketing }: { analytics: boolean; marketing: boolean }) {
  return {
    analytics_storage: statusOf(analytics),
    ad_storage: statusOf(marketing),
    ad_user_data: statusOf(marketing),
    ad_personalization: statusOf(marketing),
  };
}

export const allConsent = (status: ConsentStatus) =>
  consentForCategories({ analytics: status === 'granted', marketing: status === 'granted' });

export function isConsentGranted(
  region: ConsentRegion,
  consent: MarketingConsent | undefined,
  category: ConsentCategory,
): boolean {
  const status = consent?.[category];
  // A missing status passes in "row" but not in "eea", where an explicit grant is needed.
  return region === 'row' ? status !== 'denied' : status === 'granted';
}
