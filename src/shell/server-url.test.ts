import { signsIn } from '@/device/sign-in-address';

import { isExposedServer, isValidServerUrl, matchesDomains, normalizeServerUrl, resolveServerPath } from './server-url';

test.each([
  ['db.example.com', 'https://db.example.com', true],
  [' HTTPS://Db.example.com// ', 'HTTPS://Db.example.com', true],
  ['http://db.example.com', 'http://db.example.com', false],
  ['http://nas:3000', 'http://nas:3000', true],
  ['http://192.168.1.4', 'http://192.168.1.4', true],
  ['http://[::1]:3000', 'http://[::1]:3000', true],
  ['http://nas.local', 'http://nas.local', true],
  ['https://db.example.com/app', 'https://db.example.com/app', false],
  ['https://me@db.example.com', 'https://me@db.example.com', false],
  ['https://db.example.com?x=1', 'https://db.example.com?x=1', false],
  ['https://db.example.com/#', 'https://db.example.com/#', false],
  ['no server', 'https://no server', false],
])('the server address "%s"', (text, normalized, valid) => {
  expect([normalizeServerUrl(text), isValidServerUrl(text)]).toEqual([normalized, valid]);
});

test('an empty text stands for the default server', () => {
  expect([normalizeServerUrl(' '), isValidServerUrl('')]).toEqual(['https://app.orvane.example', true]);
});

test('only an address on the same server gives a path', () => {
  const server = 'https://one.example';
  expect(resolveServerPath('/chat/1?a=2#b', server)).toBe('/chat/1?a=2');
  expect(resolveServerPath('//two.example/chat', server)).toBeUndefined();
  expect(resolveServerPath('http://one.example/chat', server)).toBeUndefined();
  expect(resolveServerPath('https:two.example/chat', server)).toBeUndefined();
});

test('a server with letters like "ü" in its name is the same in a web view\'s addresses, which have none', () => {
  const { URL: PhoneUrl } = jest.requireActual('whatwg-url-minimum');
  jest.spyOn(globalThis, 'URL').mockImplementation((...address) => new PhoneUrl(...address));
  const server = 'https://Bücher.example:8080';
  expect(isValidServerUrl(server)).toBe(true);
  expect(resolveServerPath('https://xn--bcher-kva.example:8080/chat/1', server)).toBe('/chat/1');
  expect(resolveServerPath('https://xn--bcher-kva.example/chat/1', server)).toBeUndefined();
  expect(signsIn('https://xn--bcher-kva.example:8080/api/auth/google', server)).toBe(true);
  // The phone's network asks one.example in both cases.
  for (const host of ['ｏＮe.example', 'o\u00adne.example'])
    expect(signsIn(`https://${host}/api/auth/google`, 'https://one.example')).toBe(true);
  jest.restoreAllMocks();
});

test('a server is exposed if the way to it leads over the internet without encryption', () => {
  const open = ['http://8.8.4.4', 'http://172.32.0.1:3000', 'http://100.128.0.1', 'http://[2001:db8::1]'];
  const closed = [
    'https://8.8.4.4',
    'http://172.20.0.1',
    'http://127.0.0.1:3000',
    'http://[::1]:3000',
    'http://[fd00::1]',
  ];
  expect([...open, ...closed, 'http://nas', ''].filter(isExposedServer)).toEqual(open);
});

test('a domain includes its subdomains, but not other names with the same ending', () => {
  const hosts = ['https://one.example', 'https://a.ONE.example/x', 'https://notone.example', 'nonsense'];
  expect(hosts.map((url) => matchesDomains(url, ['one.example']))).toEqual([true, true, false, false]);
});
