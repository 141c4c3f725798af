import { applyFieldPropertyOps } from './field-properties';
import type { IFieldVo } from './field-record';

test('operations replace whole properties of a copy, the last one for each', () => {
  const field = { id: 'fldA', name: 'Old', options: { max: 5, icon: 'star' }, notNull: true } as unknown as IFieldVo;
  const before = structuredClone(field);
  const operations = [
    { key: 'name', newValue: 'A' },
    { key: 'name', newValue: 'B' },
    { key: 'options', newValue: { max: 3 } },
    { key: 'notNull' },
    { key: 'id', newValue: 'fldB' },
    { key: 'computeMeta', newValue: { status: 'idle' } },
  ];
  expect(applyFieldPropertyOps(field, operations)).toEqual({ id: 'fldA', name: 'B', options: { max: 3 } });
  expect(field).toEqual(before);
});
