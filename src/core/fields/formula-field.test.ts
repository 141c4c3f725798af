import * as fc from 'fast-check';

import { CellValueType } from './cell-value-type';
import { DbFieldType } from './db-field-type';
import type { FieldCore, FieldTable } from './field-core';
import { FieldType } from './field-type';
import { FormulaFieldCore } from './formula-field';
import { LinkFieldCore } from './link-field';
import { NumberFieldCore } from './number-field';
import { Relationship } from './relationship';

const { DateTime, Number: Numeric, String: Text } = CellValueType;

const make = <Field extends FieldCore>(core: Field, id: string, more: object = {}): Field =>
  Object.assign(core, { id, name: id.toUpperCase(), cellValueType: Numeric, ...more });

const number = (id: string, more?: object) => make(new NumberFieldCore(), id, { type: FieldType.Number, ...more });
const formula = (id: string, expression: string, more?: object) =>
  make(new FormulaFieldCore(), id, { type: FieldType.Formula, options: { expression }, ...more });
const link = (id: string) =>
  make(new LinkFieldCore(), id, { type: FieldType.Link, options: { relationship: Relationship.ManyMany } });
const through = (linkFieldId: string) => ({ isLookup: true, lookupOptions: { linkFieldId } });

const toMap = (fields: FieldCore[]) => new Map(fields.map((field) => [field.id, field]));
const toTable = (fields: FieldCore[]): FieldTable => ({
  id: 'tblOwn',
  getField: (id) => fields.find((field) => field.id === id),
  filterFields: (predicate) => fields.filter(predicate),
});

describe('an expression', () => {
  const fields = toMap([number('a'), number('b', { name: 'Unit {net} \\ price' })]);

  test('is shown with names and stored with ids, and else stays as it was typed', () => {
    const stored = '  sum( {a},{b} ) /* {a} 😀 */ + {a}';
    const shown = '  sum( {A},{Unit {net\\} \\\\ price} ) /* {a} 😀 */ + {A}';
    expect(FormulaFieldCore.convertExpressionIdToName(stored, fields)).toBe(shown);
    expect(FormulaFieldCore.convertExpressionNameToId(shown, fields)).toBe(stored);
  });

  test('can be stored again after it was shown, whatever the names', () => {
    fc.assert(
      fc.property(fc.string({ minLength: 1, unit: 'binary' }), (name) => {
        const named = toMap([number('a', { name })]);
        const shown = FormulaFieldCore.convertExpressionIdToName('{a} & "{a}"', named);
        expect(FormulaFieldCore.convertExpressionNameToId(shown, named)).toBe('{a} & "{a}"');
      }),
    );
  });

  test('keeps the id of a deleted field, and refuses an unknown name', () => {
    expect(FormulaFieldCore.convertExpressionIdToName('{gone} + {a}', fields)).toBe('{gone} + {A}');
    expect(() => FormulaFieldCore.convertExpressionNameToId('{gone}', fields)).toThrow('Field gone not found');
  });

  test('lists each field once, in order', () => {
    expect(FormulaFieldCore.getReferenceFieldIds('{b} + sum({a}, {b}) & "{c}"')).toEqual(['b', 'a']);
    expect(formula('f', '{a}', through('l')).getReferenceFieldIds()).toEqual([]);
  });
});

test.each([
  ['a missing field', [formula('f', '{a} + {gone}'), number('a')], true],
  ['a broken field', [formula('f', '{a}'), number('a', { hasError: true })], true],
  ['a broken field behind another formula', [formula('f', '{g}'), formula('g', '{gone}')], true],
  [
    'a looked-up formula, whose fields are elsewhere',
    [formula('f', '{g}'), formula('g', '{gone}', through('l'))],
    false,
  ],
  ['two formulas that refer to each other', [formula('f', '{g}'), formula('g', '{f}')], false],
  ['two such formulas, one broken', [formula('f', '{g}', { hasError: true }), formula('g', '{f}')], true],
])('unresolved references: %s', (_, fields, expected) => {
  expect(fields[0]).toBeInstanceOf(FormulaFieldCore);
  expect((fields[0] as FormulaFieldCore).hasUnresolvedReferences(toTable(fields))).toBe(expected);
});

test('every formula that reads a broken one is broken, even if that one was visited before', () => {
  const readers = [formula('f', '{h}'), formula('g', '{h}')];
  const table = toTable([...readers, formula('h', '1', { hasError: true })]);
  const visited = new Set<string>();
  expect(readers.map((field) => field.hasUnresolvedReferences(table, visited))).toEqual([true, true]);
});

test.each([
  ['plain fields', '{n}', ''],
  ['a link and a lookup', '{l} & {k}', 'lm'],
  ['other formulas, which may refer back', '{g} & {l}', 'ml'],
  ['a looked-up formula', '{h}', 'm'],
])('links behind %s', (_, expression, expected) => {
  const own = formula('f', expression);
  const table = toTable([
    own,
    number('n'),
    link('l'),
    link('m'),
    number('k', through('m')),
    formula('g', '{f} & {k}'),
    formula('h', '{l}', through('m')),
  ]);
  expect(own.getLinkFields(table).map(({ id }) => id)).toEqual([...expected]);
});

test('formulas that build on each other are followed once', () => {
  const built = Array.from({ length: 300 }, (_, at) => formula(`f${at}`, `{f${at + 1}} + {f${at + 2}}`));
  const table = toTable([...built, link('f300'), number('f301')]);
  expect(built[0].getLinkFields(table).map(({ id }) => id)).toContain('f300');
  expect(built[0].hasUnresolvedReferences(table)).toBe(false);
});

test('a formula that can not be parsed has no references, and makes those that read it unresolved', () => {
  const [own, broken] = [formula('f', '{g}'), formula('g', '{n} +')];
  const table = toTable([own, broken, number('n')]);
  expect([own, broken].map((field) => field.hasUnresolvedReferences(table))).toEqual([true, true]);
  expect([broken.getReferenceFieldIds(), own.getLinkFields(table)]).toEqual([[], []]);
});

test.each([
  ['{n} * 2', Numeric, false, DbFieldType.Real],
  ['{list}', Numeric, true, DbFieldType.Json],
  ['max({dates})', DateTime, false, DbFieldType.DateTime],
  ['{n} & ""', Text, false, DbFieldType.Text],
])('%s gives a %s, as a list %s, stored as %s', (expression, cellValueType, isMultipleCellValue, dbFieldType) => {
  const own = formula('f', expression);
  const dates = number('dates', { cellValueType: DateTime, isMultipleCellValue: true });
  own.recalculateFieldTypes(toMap([number('n'), number('list', { isMultipleCellValue: true }), dates]));
  expect(own).toMatchObject({ cellValueType, isMultipleCellValue, dbFieldType });
});

test('a formula computes by the clocks of its time zone', () => {
  const own = formula('f', 'HOUR({day})');
  own.options.timeZone = 'Asia/Tokyo';
  const day = number('day', { cellValueType: DateTime });
  expect(own.evaluate(toMap([day]), { fields: { day: '2024-03-05T20:00:00.000Z' } }).value).toBe(5);
});

test('a date without a formatting is shown in the time zone of its formula', () => {
  const own = formula('f', '', { cellValueType: DateTime });
  own.options.timeZone = 'Asia/Tokyo';
  expect(own.cellValue2String('2024-03-05T20:00:00.000Z')).toBe('2024-03-06');
});

test.each([
  ['TODAY()', Numeric, '2024-03-05T20:00:00.000Z', '2024-03-05'],
  ['1', DateTime, 2.5, '2.50'],
])('%s ignores a formatting that is left from a %s', (expression, formerType, value, text) => {
  const own = formula('f', expression);
  own.options = { ...FormulaFieldCore.defaultOptions(formerType), expression, timeZone: 'UTC' };
  own.recalculateFieldTypes(new Map());
  expect(own.cellValue2String(value)).toBe(text);
});

test.each([
  [Numeric, false, 1234.5, '1234.50'],
  [Numeric, true, [1, 2], '1.00, 2.00'],
  [CellValueType.Boolean, false, false, 'false'],
  [Text, true, [], ''],
  [Text, false, null, ''],
])('a computed %s, as a list %s: %j', (cellValueType, isMultipleCellValue, value, text) => {
  const own = formula('f', '', { cellValueType, isMultipleCellValue });
  expect(own.cellValue2String(value)).toBe(text);
  expect(own.validateCellValue(value).data).toEqual(value);
  expect(own.validateCellValue({}).success).toBe(false);
});
