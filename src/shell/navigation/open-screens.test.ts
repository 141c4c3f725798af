import { countAbove } from './open-screens';

const chat = (chatId: string) => ({ name: 'chat/[baseId]/[chatId]', params: { baseId: 'b', chatId, name: 'Stock' } });
const inBase = (name: string) => ({ name: `base/[baseId]/${name}`, params: { baseId: 'b' } });
const screens = [
  { name: 'index' },
  chat('0'),
  inBase('invite'),
  chat('1'),
  inBase('index'),
  { name: 'new' },
  chat('2'),
  { name: 'settings' },
];
const root = { routes: [{ name: '__root', state: { routes: screens } }] };

test.each([
  ['/settings', 0],
  ['/chat/b/2', 1],
  [{ pathname: '/chat/[baseId]/[chatId]', params: { baseId: 'b', chatId: '1', name: 'New name' } }, 4],
  // The addresses typed in the invitation would be lost.
  ['/chat/b/0', undefined],
  ['/chat/b/3', undefined],
  ['/new', undefined],
  ['/', undefined],
])('%j has %s screens over it', (route, count) => expect(countAbove(root, route)).toBe(count));

test.each([
  ['/base/b/app/a', inBase('app/a')],
  ['/base/b', inBase('index')],
])('%s is not opened once more while it is in front', (route, front) => {
  const state = { routes: [{ name: '__root', state: { routes: [...screens, front] } }] };
  expect(countAbove(state, route)).toBe(0);
});

test('before the first screen, no screen is open', () => expect(countAbove(undefined, '/settings')).toBeUndefined());
