/*
 * Checks how a consent cookie is read in plain and percent-encoded form, how its categories
 * combine into one answer for advertising, and how the region decides when no choice is stored.
 */
import {
  adUserDataConsent,
  isConsentGranted,
  parseMarketingAdConsent,
  parseMarketingConsent,
} from './marketing-consent';

/**
 * Of the three entries one survives: "yes" is not a known status and "other" is not a known
 * category.
 */
const json = '{"ad_storage":"granted","ad_user_data":"yes","other":"denied"}';

test.each([
  [json, { ad_storage: 'granted' }],
  [encodeURIComponent(json), { ad_storage: 'granted' }],
  [encodeURIComponent(encodeURIComponent(json)), { ad_storage: 'granted' }],
  ['null', undefined],
  ['[]', undefined],
  ['"denied"', undefined],
  ['100%', undefined],
  ['', undefined],
])('the consent cookie %s', (raw, consent) => {
  expect(parseMarketingConsent(raw)).toEqual(consent);
});

// A denied ad_storage wins over a granted ad_user_data, and analytics_storage alone says nothing
// about advertising.
test.each([
  [{ ad_user_data: 'granted', ad_storage: 'denied' }, 'denied'],
  [{ ad_user_data: 'denied', ad_storage: 'granted' }, 'denied'],
  [{ ad_user_data: 'granted' }, 'granted'],
  [{ ad_storage: 'granted' }, 'granted'],
  [{ analytics_storage: 'granted' }, undefined],
])('the consent %j to advertising', (consent, status) => {
  expect(parseMarketingAdConsent({ orvane_consent: JSON.stringify(consent) })).toBe(status);
});

test('without a choice the region decides', () => {
  expect(isConsentGranted('row', undefined, 'ad_storage')).toBe(true);
  expect(isConsentGranted('row', { ad_storage: 'denied' }, 'ad_storage')).toBe(false);
  expect(isConsentGranted('eea', { ad_storage: 'granted' }, 'ad_user_data')).toBe(false);
  expect(adUserDataConsent({ country: 'US' })).toBe('GRANTED');
  expect(adUserDataConsent({ country: 'FR' })).toBe('DENIED');
  expect(adUserDataConsent({ consent: 'denied', country: 'US' })).toBe('DENIED');
});
