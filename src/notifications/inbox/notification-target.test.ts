import { notificationTarget } from './notification-target';

const SERVER = 'https://orvane.example';

test.each<[string, string | undefined, ReturnType<typeof notificationTarget>]>([
  ['/base/bse1?view=2', SERVER, { kind: 'route', path: '/base/bse1?view=2' }],
  ['https://orvane.example/base/bse1', SERVER, { kind: 'route', path: '/base/bse1' }],
  ['HTTPS://elsewhere.example/a', SERVER, { kind: 'external', url: 'HTTPS://elsewhere.example/a' }],
  ['https://orvane.example/a', undefined, { kind: 'external', url: 'https://orvane.example/a' }],
  ['/base/bse1', undefined, undefined],
  ['mailto:ann@orvane.example', SERVER, undefined],
  ['javascript:alert(1)', SERVER, undefined],
  ['', SERVER, undefined],
])('%s on the server %s', (url, serverUrl, target) => expect(notificationTarget(url, serverUrl)).toEqual(target));
