import { conditionLogicConfigSchema } from './condition';

const isOpen = { fact: 'wtr1', path: 'status', operator: 'is', value: 'Open' };
const nest = (depth: number) => Array.from({ length: depth }).reduce<object>((not) => ({ not }), { all: [isOpen] });

test('conditions can be nested, but not so deeply that they fill the stack', () => {
  const accepts = (conditions: object) => conditionLogicConfigSchema.safeParse({ conditions }).success;
  expect([0, 300, 5000].map((depth) => accepts(nest(depth)))).toEqual([true, true, false]);
});
