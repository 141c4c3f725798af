import { eventParamSchemas } from './event-draft';
import { paramSchema, parseParam } from './event-params';

const list = { type: 'array' };

test.each<[schema: object, typed: string, value: unknown]>([
  [{ type: 'integer' }, ' 1e3 ', 1000],
  [{ type: 'number' }, '-3.5', -3.5],
  [{ type: 'number' }, 'Infinity', 'invalid'],
  [{ type: 'integer' }, 'abc', 'invalid'],
  [{ type: 'string' }, ' a ', ' a '],
  [{ type: 'string' }, '   ', undefined],
  [list, 'a, ,b', ['a', 'b']],
  [list, ', ,', undefined],
  [list, '销售，市场、财务', ['销售', '市场', '财务']],
  [list, 'مبيعات، تسويق', ['مبيعات', 'تسويق']],
  [{ type: 'object' }, '{"a": 1}', { a: 1 }],
  [{ type: 'object' }, '{"a": 1', 'invalid'],
  [{ type: 'array', items: { type: 'number' } }, '[1]', [1]],
])('as %j the text %j is %j', (schema, typed, value) => {
  const parsed = parseParam(schema, typed);
  expect(parsed.isInvalid ? 'invalid' : parsed.value).toEqual(value);
});

test('what a catalogue says of a parameter may be anything', () => {
  const wild = { type: ['string', 'null'], enum: [null, 'a', 1], title: 7, items: [], examples: 'x' };
  const properties = { wild, plain: true, none: null };
  expect(eventParamSchemas({ config: { properties } })).toEqual({
    wild: { enum: ['a', 1], examples: [] },
    plain: {},
    none: {},
  });
  expect(paramSchema.parse({ type: 'string' })).toEqual({ type: 'string' });
});
