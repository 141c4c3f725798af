import {
  isConditionalLookupOptions,
  isLinkLookupOptions,
  lookupOptionsPatchSchema,
  lookupOptionsRoSchema,
  lookupOptionsVoSchema,
} from './lookup-options';

const filter = { fieldId: 'fldF', operator: 'is', value: 'x' };
const conditional = { foreignTableId: 'tblA', lookupFieldId: 'fldA', filter };
const request = { isUnique: true, foreignTableId: 'tblA', lookupFieldId: 'fldA', linkFieldId: 'fldL', filter };
const stored = {
  ...request,
  baseId: 'bseA',
  relationship: 'manyMany',
  fkHostTableName: 'keys',
  selfKeyName: 'self',
  foreignKeyName: 'foreign',
  filterByViewId: null,
  visibleFieldIds: ['fldA'],
  isOneWay: false,
  symmetricFieldId: 'fldS',
};

test('both kinds of options keep all their properties, and a stored lookup can be sent back', () => {
  expect(lookupOptionsVoSchema.parse(stored)).toEqual(stored);
  expect(lookupOptionsVoSchema.parse(conditional)).toEqual(conditional);
  expect(lookupOptionsRoSchema.parse(stored)).toEqual(request);
  expect(lookupOptionsRoSchema.parse(conditional)).toEqual(conditional);
});

const rollup =
  'Rollup field configuration error: "expression" (e.g., "sum({values})") should be in "options", not "lookupOptions". lookupOptions should contain: { linkFieldId, lookupFieldId, foreignTableId }';
const neither = 'Lookup options must be either link lookup (with linkFieldId) or conditional lookup (with filter)';

test.each([
  ['an expression', { ...request, expression: 'sum({values})' }, rollup],
  ['nothing', {}, neither],
  ['a list', [], neither],
  ['neither a link nor a filter', { foreignTableId: 'tblA', lookupFieldId: 'fldA' }, neither],
  ['a link and an unknown property', { ...stored, color: 'red' }, /^Link lookup error: ./],
  ['a link and no table', { linkFieldId: 'fldL' }, /^Link lookup error: ./],
  ['no record at all', { ...conditional, limit: 0 }, /^Conditional lookup error: ./],
  ['half a record', { ...conditional, limit: 1.5 }, /^Conditional lookup error: ./],
  ['too many records', { ...conditional, limit: 5001 }, /^Conditional lookup error: ./],
  ['no options', null, 'Invalid input'],
])('lookup options with %s are refused with one message', (_, value, message) => {
  const issues = lookupOptionsRoSchema.safeParse(value).error?.issues ?? [];
  expect(issues).toEqual([
    expect.objectContaining({
      path: [],
      message: typeof message === 'string' ? message : expect.stringMatching(message),
    }),
  ]);
});

test('the message for stored options names both kinds', () => {
  const { error } = lookupOptionsVoSchema.safeParse({ expression: 'sum({values})' });
  expect(error?.issues[0].message).toBe(
    `${rollup} for link lookup, or { foreignTableId, lookupFieldId, filter } for conditional lookup`,
  );
});

test('a patch changes any part and clears the filter, the order and the limit', () => {
  const patch = { linkFieldId: 'fldL', filter: null, sort: null, limit: null };
  expect(lookupOptionsPatchSchema.parse(patch)).toEqual(patch);
  expect(lookupOptionsPatchSchema.safeParse({ relationship: 'oneOne' }).success).toBe(false);
});

test.each([
  [{ linkFieldId: null }, true, false],
  [conditional, false, true],
  [[], false, true],
  [null, false, false],
  ['linkFieldId', false, false],
])('%j: follows a link %s, has a condition %s', (value, byLink, byCondition) => {
  expect([isLinkLookupOptions(value), isConditionalLookupOptions(value)]).toEqual([byLink, byCondition]);
});
