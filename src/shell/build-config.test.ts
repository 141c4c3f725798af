import { namedAiProviders } from './consent/ai-consent';
import { initI18n } from './i18n/i18n';
import { DEFAULT_SERVER_URL, isHostedServer } from './server-url';
import { invalidServer } from './session/invalid-server';

jest.mock('@/device/app-info', () => ({
  buildValues: {
    hostedServerUrl: 'https://app.acme.example',
    hostedDomains: ['acme.example', 'acme-cloud.example'],
  },
}));

test('a client that was built for another service takes that for the hosted one', () => {
  initI18n();
  expect(DEFAULT_SERVER_URL).toBe('https://app.acme.example');
  const servers = ['https://app.acme.example', 'https://eu.acme-cloud.example', 'https://app.orvane.example'];
  expect(servers.map(isHostedServer)).toEqual([true, true, false]);
  expect(servers.map((server) => Boolean(namedAiProviders(server)))).toEqual([true, false, false]);
  expect(invalidServer().message).toBe('Enter a server address such as https://app.acme.example');
});
