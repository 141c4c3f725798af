import { composioLogoUrl, composioSlugOf } from './composio-slug';
import { defaultAliasForProvider, providerDisplayName } from './provider-name';

test.each([
  ['googleSheet', 'Google Sheets', 'GOOGLE_SHEET', 'googlesheets', 'googlesheets'],
  ['GitHub', 'GitHub', 'GIT_HUB', 'github', 'github'],
  ['google_analytics', 'Google_analytics', 'GOOGLE_ANALYTICS', 'googleanalytics', 'google_analytics'],
  ['365app', '365app', 'C_365APP', '365app', '365app'],
  ['constructor', 'Constructor', 'CONSTRUCTOR', 'constructor', 'constructor'],
  ['a b', 'A b', 'A_B', 'ab', 'a%20b'],
  ['', '', 'C_', '', ''],
])('%j: name, alias, toolkit and logo', (provider, name, alias, toolkit, logo) => {
  expect([providerDisplayName(provider), defaultAliasForProvider(provider), composioSlugOf(provider)]).toEqual([
    name,
    alias,
    toolkit,
  ]);
  expect(composioLogoUrl({ slug: provider, isDark: true })).toMatch(
    new RegExp(`^https://[^/]+/api/${logo}\\?theme=dark$`),
  );
});
