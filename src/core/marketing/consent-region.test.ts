/*
 * Runs each country through both functions, since the region is looked up from the raw value and
 * not from the normalized code.
 */
import { consentRegionForCountry, normalizeCountryCode } from './consent-region';

test.each([
  [' gb ', 'eea', 'GB'],
  ['US', 'row', 'US'],
  ['XX', 'row', undefined],
  ['USA', 'row', undefined],
  [' ', 'row', undefined],
  ['', 'eea', undefined],
  [undefined, 'eea', undefined],
])('the country %j', (country, region, code) => {
  expect(consentRegionForCountry(country)).toBe(region);
  expect(normalizeCountryCode(country)).toBe(code);
});
