import { CellValueType } from '@/core/fields/cell-value-type';
import { createFieldCore } from '@/core/fields/field-factory';
import type { IFieldVo } from '@/core/fields/field-record';

import { computeSearchHitIndex } from './search-hit-index';

const field = (id: string, type: string, cellValueType: CellValueType, options = {}) =>
  createFieldCore({ id, name: id, type, cellValueType, options } as IFieldVo);

const formatting = { date: 'YYYY-MM-DD', time: 'None', timeZone: 'UTC' };
const fields = [
  field('fldDue', 'date', CellValueType.DateTime, { formatting }),
  field('fldTitle', 'singleLineText', CellValueType.String),
  field('fldCode', 'singleLineText', CellValueType.String),
];
const records = [
  { id: 'recA', fields: { fldDue: '2024-03-05T00:00:00.000Z', fldTitle: 'Budget 2024', fldCode: 'B-2024' } },
  { id: 'recB', fields: { fldTitle: '2024 plan' } },
];

test.each([
  ['in all fields, which leaves out dates', ['2024'], ['recA fldTitle', 'recA fldCode', 'recB fldTitle']],
  ['in named fields, in their own order', ['2024', 'fldCode,fldDue'], ['recA fldDue', 'recA fldCode']],
  ['in a field that is not there', ['2024', 'Title'], undefined],
  ['without a match', ['2025', ''], undefined],
  ['without a text', ['', 'fldTitle'], undefined],
] as const)('a search %s', (_, search, expected) => {
  const hits = computeSearchHitIndex(records, fields, search);
  expect(hits?.map(({ recordId, fieldId }) => `${recordId} ${fieldId}`)).toEqual(expected);
});
