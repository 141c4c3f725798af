import { FieldType } from './field-type';
import { validateFieldOptions } from './option-validation';

const filter = { fieldId: 'fldF', operator: 'is', value: 'x' };
const byLink = { foreignTableId: 'tblA', lookupFieldId: 'fldA', linkFieldId: 'fldL' };
const byCondition = { foreignTableId: 'tblA', lookupFieldId: 'fldA', filter };
const forLink = 'when isLookup attribute is true or field type is rollup.';

const validate = (field: object) =>
  validateFieldOptions(field as Parameters<typeof validateFieldOptions>[0]).map(
    ({ path = [], message }) => `${path.join('.')}: ${message}`,
  );

test.each([
  ['lookup', { type: 'number', isLookup: true, lookupOptions: byLink, options: { max: 'x' } }, []],
  ['lookup of nothing', { type: 'number', isLookup: true }, [`: lookupOptions is required ${forLink}`]],
  [
    'rollup of nothing',
    { type: 'rollup' },
    [`: lookupOptions is required ${forLink}`, 'options: expression is required when type is rollup'],
  ],
  [
    'rollup with a condition',
    { type: 'rollup', lookupOptions: byCondition, options: { expression: 'sum({values})' } },
    [`lookupOptions: linkFieldId is required ${forLink}`],
  ],
  [
    'lookup through half a link',
    { type: 'number', isLookup: true, lookupOptions: { linkFieldId: 'fldL' } },
    [`lookupOptions: foreignTableId is required ${forLink}`, `lookupOptions: lookupFieldId is required ${forLink}`],
  ],
  [
    'conditional lookup through a link',
    { type: 'number', isLookup: true, isConditionalLookup: true, lookupOptions: byLink },
    ['lookupOptions: linkFieldId is not allowed when lookup is marked as conditional.'],
  ],
  [
    'conditional lookup without a condition',
    { type: 'number', isLookup: true, isConditionalLookup: true, lookupOptions: { ...byCondition, filter: null } },
    ['lookupOptions.filter: filter is required when lookup is marked as conditional.'],
  ],
  [
    'conditional rollup with half a condition',
    { type: 'conditionalRollup', options: { expression: 'sum({values})', filter: { ...filter, operator: 'equals' } } },
    ['options: filter.operator: "equals" is no filter operator'],
  ],
  ['link to nowhere', { type: 'link' }, ['options: foreignTableId is required when type is link']],
])('problems of a %s', (_, field, problems) => {
  expect(validate(field)).toEqual(problems);
});

test('a text field may not have lookup options', () => {
  expect(validateFieldOptions({ type: FieldType.LongText, lookupOptions: byLink })).toEqual([
    { message: expect.any(String), i18nKey: 'sdk:editor.lookup.lookupOptionsNotAllowed' },
  ]);
});

test.each([
  [[' A', 'B', 'A '], 'Choice name A already exists'],
  [['a', 'A'], undefined],
  [['', ' '], 'choice name is not empty when type is singleSelect or multipleSelect'],
])('choices named %j', (names, message) => {
  const options = { choices: names.map((name) => ({ name })) };
  expect(validateFieldOptions({ type: FieldType.SingleSelect, options })[0]?.message).toBe(message);
});

test('a refusal names the property and the rule', () => {
  const options = { icon: 'star', color: 'redBright', max: 11 };
  const [problem] = validateFieldOptions({ type: FieldType.Rating, options } as never);
  expect(problem.message).toMatch(/^max: .*10/);
  expect(problem.context).toEqual({ message: problem.message });
});

test.each([
  ['malformed filter', { type: 'conditionalRollup', options: { filter: { filterSet: 5 } } }],
  ['choices that are no list', { type: 'singleSelect', options: { choices: 'a' } }],
  ['choices that are no records', { type: 'singleSelect', options: { choices: [null, 5] } }],
  ['no options', { type: 'number', options: null }],
  ['an action that every object has', { type: 'number', aiConfig: { type: 'constructor' } }],
])('%s is reported as a problem, and throws nothing', (_, field) => {
  expect(validate(field)).not.toEqual([]);
});

test('missing AI settings are reported in order, and behind them the problems that the schema finds', () => {
  expect(validate({ type: 'longText', aiConfig: { type: 'translation' } })).toEqual([
    'aiConfig: modelKey is required when aiConfig is not null',
    'aiConfig: sourceFieldId is required when aiConfig type is translation',
    'aiConfig: targetLanguage is required when aiConfig type is translation',
    expect.stringMatching(/^aiConfig: RefineAICofigError: modelKey: /),
  ]);
  expect(validate({ type: 'checkbox', aiConfig: { type: 'fly', modelKey: 'm' } })).toEqual([
    'aiConfig: aiConfig type: fly is not supported',
    expect.stringMatching(/^aiConfig: RefineAICofigError: ./),
  ]);
});
