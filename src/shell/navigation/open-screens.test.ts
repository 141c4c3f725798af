import { countAbove } from './open-screens';

const chat = (chatId: string) => ({ name: 'chat/[baseId]/[chatId]', params: { baseId: 'b', chatId, name: 'Stock' } });
const screens = [{ name: 'index' }, chat('1'), { name: 'new' }, chat('2'), { name: 'settings' }];
const root = { routes: [{ name: '__root', state: { routes: screens } }] };

test.each([
  ['/settings', 0],
  ['/chat/b/2', 1],
  [{ pathname: '/chat/[baseId]/[chatId]', params: { baseId: 'b', chatId: '1', name: 'New name' } }, 3],
  ['/chat/b/3', undefined],
  ['/new', undefined],
  ['/', undefined],
])('%j has %s screens over it', (route, count) => expect(countAbove(root, route)).toBe(count));

test('before the first screen, no screen is open', () => expect(countAbove(undefined, '/settings')).toBeUndefined());
