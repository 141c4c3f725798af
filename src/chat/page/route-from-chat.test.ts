import { routeFromChat } from './route-from-chat';

test.each([
  ['/base/b1', true],
  ['/base/b1/table/t1?recordId=r1', true],
  ['/artifact/a1', true],
  ['/base/b2', false],
  ['/base/b2/table/t1', false],
])('whether %s offers to go on with a chat of the base b1: %s', (path, offers) => {
  const { params } = routeFromChat(path, { baseId: 'b1', id: 'c1' });
  expect('fromChatId' in params).toBe(offers);
});
