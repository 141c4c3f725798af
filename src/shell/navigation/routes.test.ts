import { fromWebRouteParams, toNativeRoute, toWebRoute } from './routes';

test.each([
  ['/base/B/app/A/?tab=x', '/base/[baseId]/app/[appId]', { baseId: 'B', appId: 'A' }],
  ['/base/B#top', '/base/[baseId]', { baseId: 'B' }],
  ['/base/B/table/T?viewId=V', '/web/[...path]', { path: ['base', 'B', 'table', 'T'], search: 'viewId=V' }],
  ['/share/base/B', '/web/[...path]', { path: ['share', 'base', 'B'] }],
  ['/', '/web/[...path]', { path: [] }],
])('the web path %s has the screen %s %s', (path, pathname, params) => {
  const from = { fromChatId: 'C' };
  expect(toNativeRoute(path, from)).toEqual({ pathname, params: { ...params, ...from } });
});

test.each([
  ['/', '/'],
  ['/base/B/table/T?viewId=V&q=a%20b', '/base/B/table/T?viewId=V&q=a%20b'],
  ['/share/Q1 plan', '/share/Q1%20plan'],
  ['/share/Q1%20plan', '/share/Q1%20plan'],
  // This must not become an address on another site.
  ['//elsewhere.example/x', '/elsewhere.example/x'],
  ['/100%', '/100%25'],
  // These must not sign in as somebody else, or lead to the sign-in page.
  ['/API/%61uth/mobile/web-session?code=1', undefined],
  ['/auth/login?redirect=%2Fspace', undefined],
  ['/api/x/%2E./auth/mobile/web-session', '/api/x/auth/mobile/web-session'],
])('the web route of %s shows %s', (path, shown) => {
  const { path: segments, search } = toWebRoute(path).params;
  expect(fromWebRouteParams(segments, search as string)).toBe(shown);
});
