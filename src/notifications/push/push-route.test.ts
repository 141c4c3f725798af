import { pathFor, routeFor } from './push-route';

test.each<[string, unknown, string | undefined]>([
  ['a chat', { type: 'chat', baseId: 'bse1', chatId: 'cht1' }, '/chat/bse1/cht1'],
  ['a routine', { type: 'routine', baseId: 'bse1', routineId: 'rtn1', chatId: 'cht1' }, '/routine/bse1/rtn1'],
  ['a chat of no base', { type: 'chat', baseId: '', chatId: 'cht1' }, undefined],
  ['a chat whose id is a number', { type: 'chat', baseId: 'bse1', chatId: 1 }, undefined],
  ['a routine without an id', { type: 'routine', baseId: 'bse1' }, undefined],
  ['a withdrawal', { type: 'withdraw', baseId: 'bse1', chatId: 'cht1' }, undefined],
  ['an id with a message to send', { type: 'chat', baseId: 'b', chatId: 'c?draft=Pay' }, '/chat/b/c%3Fdraft%3DPay'],
  ['nothing', null, undefined],
])('a notification about %s leads to the right screen, or to none', (_, data, path) => {
  const route = routeFor(data);
  expect(route && pathFor(route)).toBe(path);
});
