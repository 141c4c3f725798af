import { CellValueType } from '@/core/fields/cell-value-type';
import type { FieldCore } from '@/core/fields/field-core';
import { getFormulaCellValueSchema } from '@/core/fields/formula-abstract-field';
import { LinkFieldCore } from '@/core/fields/link-field';
import { NumberFieldCore } from '@/core/fields/number-field';

import { EvalVisitor } from './eval-visitor';
import { parseFormula } from './parse-formula';

const { Boolean: Logical, DateTime, Number: Numeric, String: Text } = CellValueType;

const fields: [string, CellValueType, boolean, unknown][] = [
  ['n', Numeric, false, 4],
  ['none', Numeric, false, null],
  ['prices', Numeric, true, [1.5, 2, 2]],
  ['price', Numeric, true, [7]],
  ['text', Text, false, 'Ann'],
  ['day', DateTime, false, '2024-03-30T11:00:00.000Z'],
  ['noDay', DateTime, false, null],
  ['days', DateTime, true, ['2024-03-04T23:00:00.000Z', '2024-03-30T11:00:00.000Z']],
  ['done', Logical, false, true],
  ['open', Logical, false, null],
  [
    'links',
    Text,
    true,
    [
      { id: 'recA', title: 'A' },
      { id: 'recB', title: 'B' },
    ],
  ],
];
const fieldMap = new Map<string, FieldCore>(
  fields.map(([id, cellValueType, isMultipleCellValue]) => [
    id,
    Object.assign(id === 'links' ? new LinkFieldCore() : new NumberFieldCore(), { cellValueType, isMultipleCellValue }),
  ]),
);
const record = {
  id: 'recOne',
  autoNumber: 12,
  createdTime: '2024-01-01T00:00:00.000Z',
  lastModifiedTime: '2024-02-01T00:00:00.000Z',
  fields: Object.fromEntries(fields.map(([id, , , value]) => [id, value])),
};

const evaluate = (formula: string) => new EvalVisitor(fieldMap, record, 'Europe/Berlin').visit(parseFormula(formula))!;

test.each<[string, CellValueType, unknown]>([
  // operators
  ['1 + 2 * 3 - 8 / 4', Numeric, 5],
  ['-2 + 5', Numeric, 3],
  ['-({n} + 1) * 2', Numeric, -10],
  ['-7 % 3', Numeric, 2],
  ['0.1 + 0.2 = 0.3', Logical, true],
  ['1 / 3 * 3 = 1', Logical, true],
  ['1 / 3 * 7 = 7 / 3', Logical, true],
  ['"a" & 1 + 2 = "a3" && NOT(1 <> 1)', Logical, true],
  ['{text} + " " + 1', Text, 'Ann 1'],
  ["'it\\'s' & \"\\\\ \\d\"", Text, "it's\\ \\d"],
  ['/* all */ 1e2 + .5 // of it', Numeric, 100.5],

  // blanks
  ['', Text, null],
  ['{n} + {none}', Numeric, 4],
  ['{none} = 0', Logical, false],
  ['{none} = ""', Logical, true],
  ['{none} < 5 || {none} >= 5', Logical, false],
  ['{noDay} < TODAY()', Logical, false],
  ['{open} = FALSE && {open} != {done}', Logical, true],
  ['YEAR({noDay})', Numeric, null],
  ['{text} & {none} & "!"', Text, 'Ann!'],

  // lists, people and links
  ['{price} * 2', Numeric, 14],
  ['{links} & "!"', Text, 'A, B!'],
  ['"on " & {days}', Text, 'on 2024-03-05, 2024-03-30 12:00'],

  // what comes together takes a common type
  ['IF({n} > 3, {n}, BLANK())', Numeric, 4],
  ['IF({n} > 5, {day}, "")', DateTime, null],
  ['IF({done}, {n}, {text})', Text, '4'],
  ['IF({none}, ERROR("never computed"), 1)', Numeric, 1],
  ['SWITCH({n}, 3, "three", 4, "four", "many")', Text, 'four'],
  ['SWITCH({text}, "Bob", 1, 2)', Numeric, 2],
  ['SWITCH({text}, "Bob", 1, "Cid", 2)', Numeric, null],
  ['{day} > "2024-03-30 11:59" && {day} < "2024-03-30 12:01"', Logical, true],
  ['{n} = "4"', Logical, true],
  ['{n} = {text} || {n} < {text} || "A1" = 1', Logical, false],
  ['{n} != {text} && {day} != "soon"', Logical, true],

  // errors
  ['IS_ERROR({n} / 0)', Logical, true],
  ['IS_ERROR({prices} * 2)', Logical, true],
  ['IS_ERROR({n})', Logical, false],
  ['{n} = 0 || {n} > 0 || 1 / 0 > 1', Logical, true],
])('%s', (formula, type, value) => {
  const result = evaluate(formula);
  expect(result).toMatchObject({ type, isMultiple: false, value });
  expect(getFormulaCellValueSchema(type).nullable().safeParse(result.value).success).toBe(true);
});

test.each<[string, CellValueType, unknown[]]>([
  ['{prices}', Numeric, [1.5, 2, 2]],
  ['ARRAY_UNIQUE({prices})', Numeric, [1.5, 2]],
  ['ARRAY_COMPACT({days})', DateTime, record.fields.days as unknown[]],
  ['ARRAY_FLATTEN({text})', Text, ['Ann']],
  ['ARRAY_UNIQUE({none})', Numeric, []],
  ['TEXTSPLIT("a-b", "-")', Text, ['a', 'b']],
  ['IF({done}, {n}, {prices})', Numeric, [4]],
])('the list %s', (formula, type, value) => {
  expect(evaluate(formula)).toMatchObject({ type, isMultiple: true, value });
});

test('types need no record and compute nothing', () => {
  const { type } = new EvalVisitor(fieldMap).visit(parseFormula('IF({n}, MAX({days}), ERROR("computed"))'))!;
  expect(type).toBe(DateTime);
});

test('a long formula is computed, and one that is nested too deeply is refused', () => {
  expect(evaluate(`1${' + 1'.repeat(5000)}`).value).toBe(5001);
  expect(evaluate(`{none}${' & {text}'.repeat(5000)}`).value).toHaveLength(15_000);
  expect(() => evaluate(`${'('.repeat(5000)}1${')'.repeat(5000)}`)).toThrow('More than 400 expressions');
});

test.each([
  ['1 +', 'The formula ends too early'],
  ['SUM(1, 2', 'The formula ends too early'],
  ['Price', 'Price at character 1 is no value: write {Price} for a field, Price() for a function'],
  ['2 * Price + 1', 'Price at character 5 is no value: write {Price} for a field, Price() for a function'],
  ['1 # 2', 'Unexpected # at character 3 of the formula'],
  ['😀', 'Unexpected 😀 at character 1 of the formula'],
  ['"open', 'Unexpected " at character 1 of the formula'],
  ['{a} {b}', 'Unexpected {b} at character 5 of the formula'],
  ['TOTAL(1)', 'There is no function TOTAL'],
  ['{gone}', 'Field gone not found'],
  ['round()', 'ROUND: too few parameters'],
  ['TODAY(1)', 'TODAY: too many parameters'],
  ['{day} + 1', "+: parameter 1 can't be of type dateTime"],
  ['MAX({day}, 1, {n})', "MAX: parameter 2 can't be of type number"],
])('%s is refused', (formula, message) => {
  expect(() => evaluate(formula)).toThrow(new Error(message));
});
