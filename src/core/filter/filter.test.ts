import { filterSchema, type IFilterSet } from './filter';
import { extractFieldIdsFromFilter } from './filter-field-ids';

const item = (more = {}) => ({ fieldId: 'fldA', operator: 'is', value: 'x', ...more });
const group = (...filterSet: object[]) => ({ conjunction: 'or', filterSet }) as IFilterSet;

test.each([
  ['a condition by name', item()],
  ['a tab between the words of an operator', item({ isSymbol: true, operator: 'IS\tNOT NULL', value: null })],
  ['an empty group', group()],
  ['nothing', null],
])('accepts %s', (_, filter) => {
  expect(filterSchema.parse(filter)).toEqual(filter);
});

test.each([
  ['an unknown operator', item({ operator: 'toString' }), ['operator', '"toString" is no filter operator']],
  ['one value for a list operator', group(item({ operator: 'isAnyOf' })), ['filterSet.0.value', /list of values/]],
  ['a record as a value', item({ value: {} }), ['', /^value: Expected a text, a number/]],
  [
    'a nested group',
    group(group({ conjunction: 'xor', filterSet: [] })),
    ['', /^filterSet\.0: .*conjunction: .*"and"/],
  ],
])('tells what is wrong with %s', (_, filter, [path, message]) => {
  const [issue] = filterSchema.safeParse(filter).error!.issues;
  expect(issue.path.join('.')).toBe(path);
  expect(issue.message).toMatch(message);
});

test('the fields of a filter are listed per condition, or each of them once', () => {
  const filter = group(item({ fieldId: 'fldB' }), group(item(), item({ fieldId: 'fldB' })));
  expect(extractFieldIdsFromFilter(filter)).toEqual(['fldB', 'fldA', 'fldB']);
  expect(extractFieldIdsFromFilter(filter, true)).toEqual(['fldB', 'fldA']);
});
