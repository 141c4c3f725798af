/*
 * Tests how services are matched, merged and sorted, how an account added by a connect flow is
 * found, and what the search options let through. Small builders make toolkits and accounts with
 * just the members that the functions read.
 */
import Fuse from 'fuse.js';

import { connectedFirst, findService, isSameService, mergeServices } from './connectable-service';
import { connectedAccountIds, pickNewlyConnectedToolkit } from './new-connection';
import { SCRAPE_SEARCH_OPTIONS, SERVICE_SEARCH_OPTIONS } from './search-options';

const toolkit = (slug: string, isConnected = false) => ({
  toolkit: slug,
  name: slug,
  isConnected,
  needsCredential: false,
});

// The rows cover letter case, a hyphen and an own slug that differs from the toolkit's; related
// names such as the last pair stay apart.
test.each([
  ['googleSheet', 'googlesheets', true],
  ['Google-Sheets', 'googlesheets', true],
  ['gmail', 'googlemail', false],
])('%s and %s are one service: %s', (one, other, expected) => {
  expect(isSameService(one, other)).toBe(expected);
});

test('own providers win over toolkits of the same service, connected services come first', () => {
  // Merging drops the first toolkit by its slug and the second because googleSheet covers it.
  // Gmail then moves to the end, as it isn't connected.
  const toolkits = [toolkit('composio'), toolkit('GOOGLE_SHEETS', true), toolkit('notion', true)];
  const services = connectedFirst(mergeServices(['gmail', 'googleSheet'], toolkits, new Set(['googleSheet'])));
  expect(services.map(({ slug, name, source }) => [slug, name, source])).toEqual([
    ['googleSheet', 'Google Sheets', 'native'],
    ['notion', 'notion', 'composio'],
    ['gmail', 'Gmail', 'native'],
  ]);
  expect(findService(services, 'googlesheets')).toBe(services[0]);
});

describe('a new connection', () => {
  const account = (id: string, isConnected = true) => ({
    connectedAccountId: id,
    integrationId: `i${id}`,
    isConnected,
  });
  // The toolkit's own account is A, whatever the list holds. Slack is connected too and comes
  // first, so a lookup that ignored the slug would pick it.
  const github = (accounts?: object[], isConnected = true) =>
    [
      toolkit('slack', true),
      { ...toolkit('github', isConnected), ...account('A', isConnected), accounts },
    ] as Parameters<typeof pickNewlyConnectedToolkit>[0];

  test.each([
    ['the account that was not there before', [account('A'), account('B')], 'A', 'B'],
    ['any account when none was known', [account('A'), account('B')], undefined, 'A'],
    ['no account that is not connected', [account('A'), account('B', false)], 'A', undefined],
    ['the toolkit itself without a list of accounts', undefined, 'B', 'A'],
    ['not the toolkit when its account was known', undefined, 'A', undefined],
  ])('is %s', (_, accounts, known, expected) => {
    // Without a known id the argument stays undefined, and any connected account counts as new. In
    // the first row A is known, so B and iB are expected.
    const found = pickNewlyConnectedToolkit(github(accounts), 'github', known && new Set([known]));
    expect([found?.connectedAccountId, found?.integrationId]).toEqual([expected, expected && `i${expected}`]);
  });

  test('is none while the toolkit is not connected', () => {
    expect(pickNewlyConnectedToolkit(github([account('B')], false), 'github')).toBeUndefined();
  });

  test('is told from the accounts connected before', () => {
    // A comes from the toolkit itself and B from its list; C is left out because it isn't
    // connected.
    const ids = connectedAccountIds(github([account('B'), account('C', false)]), 'github');
    expect([...ids]).toEqual(['A', 'B']);
  });
});

test('searches find a service by a misspelt name, and an endpoint by all of its words', () => {
  const names = ['Google Sheets', 'Slack', 'Notion'].map((name) => ({ name, slug: name.toLowerCase() }));
  expect(new Fuse(names, SERVICE_SEARCH_OPTIONS).search('gogle').map(({ item }) => item.name)).toEqual([
    'Google Sheets',
  ]);
  // In extended search a leading ! keeps the items that don't contain the word, so only Profile is
  // left.
  const endpoints = ['Posts', 'Profile'].map((label) => ({ platform: 'Chirper', label, source: 'web' }));
  expect(new Fuse(endpoints, SCRAPE_SEARCH_OPTIONS).search('!posts').map(({ item }) => item.label)).toEqual([
    'Profile',
  ]);
});
