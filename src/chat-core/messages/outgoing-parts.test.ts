import { buildMessageParts } from './outgoing-parts';

test('an outgoing message leads with its context and takes over nothing private', () => {
  const user = { id: 'usr1', name: 'Ann', email: 'ann@example.com', phone: '1' };
  const parts = (text: string) => buildMessageParts({ baseId: 'bse1', user, context: {}, text });
  expect(parts(' \n').map(({ type }) => type)).toEqual(['data-context']);
  expect(parts(' hi ')).toMatchObject([{ type: 'data-context', data: { baseId: 'bse1' } }, { text: ' hi ' }]);
  expect(JSON.stringify(parts('hi'))).not.toContain('phone');
});
