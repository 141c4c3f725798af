import { createFieldCore } from '@/core/fields/field-factory';
import type { IFieldVo } from '@/core/fields/field-record';

import { FieldKeyType } from './record';
import { TableDomain } from './table-domain';
import { Tables } from './tables';
import { isQuick } from '../../../test/quick';

// A field goes by one letter: L has the id fldL, and the link L leads to the table tblL.
const field = (name: string, type = 'singleLineText', more: object = {}) =>
  createFieldCore({ id: `fld${name}`, name, dbFieldName: `col_${name}`, type, options: {}, ...more } as IFieldVo);

const formula = (name: string, reads: string, more?: object) =>
  field(name, 'formula', { options: { expression: [...reads].map((one) => `{fld${one}}`).join(' & ') }, ...more });

const link = (name: string, more?: object) =>
  field(name, 'link', { options: { foreignTableId: `tbl${name}` }, ...more });

const through = (name: string) => ({
  lookupOptions: { linkFieldId: `fld${name}`, foreignTableId: `tbl${name}`, lookupFieldId: 'fldTitle' },
});

const table = (fields: ReturnType<typeof field>[], id = 'tblOwn') =>
  new TableDomain({ id, name: 'Own', dbTableName: 'own', baseId: 'bseA', fields });

test.each([
  [
    'what is read comes first, the rest in place',
    [formula('A', 'D'), field('B'), formula('C', 'B'), field('D')],
    'BCDA',
  ],
  [
    'a cycle and its dependents come last',
    [formula('A', 'B'), formula('B', 'C'), formula('C', 'B'), field('D')],
    'DABC',
  ],
  ['a field that reads itself or no field waits for none', [formula('A', 'AZ'), field('B')], 'AB'],
  [
    'a looked-up formula waits for its link alone',
    [formula('A', 'C', { isLookup: true, ...through('L') }), link('L'), field('C')],
    'LAC',
  ],
  ['a rollup waits for its link', [field('R', 'rollup', through('L')), link('L')], 'LR'],
  [
    'a formula that can not be read waits for nothing',
    [field('A', 'formula', { options: { expression: '(' } }), field('B')],
    'AB',
  ],
  ['of two fields with one id the last counts', [field('A'), field('B'), field('A')], 'BA'],
])('order of computation: %s', (_, fields, expected) => {
  const own = table(fields);
  expect(own.fields.ordered.map(({ name }) => name).join('')).toBe(expected);
  expect(own.fieldList).toEqual(fields);
});

describe('a projection', () => {
  const own = table([
    link('M'),
    link('L'),
    link('B', { hasError: true }),
    field('K', 'singleLineText', { isLookup: true, ...through('L') }),
    formula('F', 'MK'),
    field('Q', 'number', {
      isLookup: true,
      isConditionalLookup: true,
      lookupOptions: { foreignTableId: 'tblQ', lookupFieldId: 'fldTitle', filter: null },
    }),
    field('R', 'conditionalRollup', { options: { foreignTableId: 'tblR' } }),
  ]);

  test.each([
    [undefined, 'MLB', 'MLQR'],
    [[], '', 'MLQR'],
    [['fldK'], 'L', 'L'],
    [['fldF', 'fldGone'], 'LM', 'ML'],
    [['fldB', 'fldQ', 'fldR'], 'B', 'QR'],
  ])('of %j: links %s, foreign tables %s', (projection, links, foreignTables) => {
    expect(
      own
        .getLinkFieldsByProjection(projection)
        .map(({ name }) => name)
        .join(''),
    ).toBe(links);
    expect([...own.getAllForeignTableIds(projection)]).toEqual([...foreignTables].map((name) => `tbl${name}`));
  });

  test('of formulas that build on each other is read at once', () => {
    const built = Array.from({ length: 1000 }, (_, at) =>
      field(`${at}`, 'formula', { options: { expression: `{fld${at + 1}} & {fld${at + 2}}` } }),
    );
    const readAll = () => {
      const chain = table([...built, link('1000'), link('1001')]);
      expect(chain.getLinkFieldsByProjection(chain.getFieldIds()).map(({ name }) => name)).toEqual(['1001', '1000']);
      expect(chain.fields.ordered).toHaveLength(1002);
    };
    expect(isQuick(readAll)).toBe(true);
  });

  test('names fields by id, name or column', () => {
    expect(own.getFieldsByProjection(['R', 'col_K', 'fldM', 'fldGone']).map(({ name }) => name)).toEqual([
      'M',
      'K',
      'R',
    ]);
  });
});

test('if two fields have the same name, a search gives the first, and the maps hold the last', () => {
  const [first, second] = [field('A'), field('B', 'number', { name: 'A' })];
  const own = table([first, second]);
  expect(own.getFieldByName('A')).toBe(first);
  expect(own.getFieldsMap(FieldKeyType.Name).get('A')).toBe(second);
  expect(own.getFieldsMap(FieldKeyType.DbFieldName).get('col_A')).toBe(first);
  expect(() => own.getFieldsMap('title' as FieldKeyType)).toThrow('Unsupported field key type: title');
});

test('changing a copy of a table does not change the table', () => {
  const own = table([field('A'), field('B')]);
  const copy = own.clone();
  expect([copy.removeField('fldA'), copy.removeField('fldA')]).toEqual([true, false]);
  expect(copy.updateField('fldB', field('C'))).toBe(true);
  expect([copy.getFieldIds(), own.getFieldIds()]).toEqual([['fldC'], ['fldA', 'fldB']]);
  expect(own.toPlainObject()).toMatchObject({ id: 'tblOwn', baseId: 'bseA', fieldCount: 2 });
});

test('the tables that an entry table reaches', () => {
  const tables = new Tables('tblA');
  const toB = link('B');
  tables.addTable('tblB', table([link('X')], 'tblB'));
  tables.addTable('tblA', table([toB], 'tblA'));
  tables.markVisited('tblB');

  expect(tables.getForeignTableIds()).toEqual(['tblB']);
  expect([...tables.getUnvisitedTables().keys()]).toEqual(['tblA']);
  expect([...tables.getAllRelatedTableIds()]).toEqual(['tblX', 'tblB']);
  expect(tables.getTableListByIds(['tblA', 'tblX', 'tblB']).map(({ id }) => id)).toEqual(['tblA', 'tblB']);

  const copy = tables.clone();
  tables.clear();
  expect(copy.mustGetEntryTable().getFieldIds()).toEqual(['fldB']);
  expect(copy.isVisited('tblB')).toBe(true);
  expect(() => tables.mustGetTable('tblA')).toThrow('Table tblA not found');
  expect(() => tables.mustGetEntryTable()).toThrow('Entry table tblA not found');
});
