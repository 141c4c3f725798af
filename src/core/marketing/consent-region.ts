export const CONSENT_REGION_COOKIE_NAME = 'orvane_consent_region';

/** In "eea" nothing is granted before the visitor consents. "row" is the rest of the world. */
export type ConsentRegion = 'eea' | 'row';

const EEA_COUNTRIES =
  'AT BE BG HR CY CZ DK EE FI FR DE GR HU IE IT LV LT LU MT NL PL PT RO SK SI ES SE IS LI NO GB CH'.split(' ');

/** An unknown country is treated as the stricter region. */
export function consentRegionForCountry(country?: string): ConsentRegion {
  return !country || EEA_COUNTRIES.includes(country.trim().toUpperCase()) ? 'eea' : 'row';
}

/** "XX" is what proxies send for a country that they don't know. */
export function normalizeCountryCode(code?: string): string | undefined {
  const country = code?.trim().toUpperCase();
  return country && /^[A-Z]{2}$/.test(country) && country !== 'XX' ? country : undefined;
}
