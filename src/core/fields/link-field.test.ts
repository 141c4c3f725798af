import * as fc from 'fast-check';

import { LinkFieldCore } from './link-field';
import { Relationship } from './relationship';

const link = (more: Partial<LinkFieldCore> = {}, options = {}) =>
  Object.assign(new LinkFieldCore(), {
    id: 'fldLink',
    options: {
      relationship: Relationship.ManyMany,
      foreignTableId: 'tblForeign',
      lookupFieldId: 'fldTitle',
      selfKeyName: 'self',
      foreignKeyName: 'foreign',
      ...options,
    },
    ...more,
  });

test.each([
  [Relationship.ManyMany, false, false, '__order'],
  [Relationship.OneMany, false, true, 'self_order'],
  [Relationship.OneMany, true, true, '__order'],
  [Relationship.OneMany, true, false, 'self_order'],
  [Relationship.ManyOne, false, false, 'foreign_order'],
  [Relationship.OneOne, true, true, 'foreign_order'],
])('order column of %s, one way %s, with a column of its own %s', (relationship, isOneWay, hasOrderColumn, name) => {
  expect(link({ meta: { hasOrderColumn } }, { relationship, isOneWay }).getOrderColumnName()).toBe(name);
});

test.each([
  ['null', null, null, null],
  ['one link', { id: 'recA', title: 'A' }, { id: 'recA', title: 'A' }, [{ id: 'recA', title: 'A' }]],
  ['two links', [{ id: 'recA' }, { id: 'recB' }], { id: 'recA' }, [{ id: 'recA' }, { id: 'recB' }]],
  ['a title of null', { id: 'recA', title: null, more: 1 }, { id: 'recA' }, [{ id: 'recA' }]],
  ['an empty list', [], undefined, undefined],
  ['another id', { id: 'usrA', title: 'A' }, undefined, undefined],
  ['a text', 'recA', undefined, undefined],
])('a cell is given %s', (_, value, single, multiple) => {
  for (const [isMultipleCellValue, expected] of [
    [false, single],
    [true, multiple],
  ] as const) {
    const field = link({ isMultipleCellValue });
    expect(field.validateCellValue(value).data).toStrictEqual(expected);
    expect(field.repair(value)).toStrictEqual(expected ?? null);
    expect(link({ isMultipleCellValue, isLookup: true }).repair(value)).toBeNull();
  }
});

test('a second check changes nothing in a valid cell', () => {
  const links = fc.record(
    { id: fc.string().map((id) => `rec${id}`), title: fc.option(fc.string()) },
    { requiredKeys: ['id'] },
  );
  fc.assert(
    fc.property(fc.oneof(links, fc.array(links)), fc.boolean(), (value, isMultipleCellValue) => {
      const field = link({ isMultipleCellValue });
      const held = field.repair(value);
      expect(field.repair(held)).toStrictEqual(held);
    }),
  );
});

test('the text of a cell has the titles', () => {
  expect(link().cellValue2String([{ id: 'recA', title: 'a' }, { id: 'recB' }, { id: 'recC', title: 'c' }])).toBe(
    'a, , c',
  );
  expect(link().cellValue2String(null)).toBe('');
});

describe('fields that belong to a link', () => {
  const title = link({ id: 'fldTitle' });
  const lookupOptions = { linkFieldId: 'fldLink', foreignTableId: 'tblForeign', lookupFieldId: 'fldTitle' };
  const fields = [
    title,
    { id: 'fldLookup', type: 'number', isLookup: true, lookupOptions },
    { id: 'fldRollup', type: 'rollup', lookupOptions },
    { id: 'fldOther', type: 'rollup', lookupOptions: { ...lookupOptions, linkFieldId: 'fldOther' } },
  ] as LinkFieldCore[];
  const table = (id: string) => ({
    id,
    getField: (fieldId: string) => fields.find((field) => field.id === fieldId),
    filterFields: (test: (field: LinkFieldCore) => boolean) => fields.filter(test),
  });

  test('the titles come from a field of the foreign table only', () => {
    expect(link().getForeignLookupField(table('tblForeign'))).toBe(title);
    expect(link().getForeignLookupField(table('tblOther'))).toBeUndefined();
    expect(() => link().mustGetForeignLookupField(table('tblOther'))).toThrow('Lookup field fldTitle not found');
  });

  test('lookups and rollups follow it', () => {
    expect(link().getLookupFields(table('tblOwn'))).toEqual([fields[1]]);
    expect(link().getRollupFields(table('tblOwn'))).toEqual([fields[2]]);
  });
});
