import { CellValueType } from './cell-value-type';
import { CreatedTimeFieldCore } from './created-time-field';
import { DateFieldCore } from './date-field';
import { FieldCore } from './field-core';
import { createFieldCore } from './field-factory';
import type { IFieldVo } from './field-record';
import { FieldType } from './field-type';
import type { FieldVisitor } from './field-visitor';
import { FormulaFieldCore } from './formula-field';
import { LastModifiedTimeFieldCore } from './last-modified-time-field';
import { NumberFieldCore } from './number-field';
import * as core from '../index';

const operationNames = new Proxy({} as FieldVisitor<string>, { get: (_target, name) => () => name });

test.each(Object.entries(FieldType))(
  'a record of type %s becomes a field that visitors and outside callers know as such',
  (member, type) => {
    const record = { id: 'fldSelf', name: 'Self', type, dbFieldName: 'self', isLookup: true } as IFieldVo;
    const field = createFieldCore(record);
    expect(field).toBeInstanceOf(FieldCore);
    expect(field).toMatchObject({ ...record, dbFieldNames: ['self'] });
    expect(field.accept(operationNames)).toBe(`visit${member}Field`);
    expect(core).toMatchObject({ [`${member}FieldCore`]: field.constructor });
  },
);

test('who changes the formatting of a new field changes that of no other', () => {
  const make = () => [
    ...[DateFieldCore, NumberFieldCore, CreatedTimeFieldCore, LastModifiedTimeFieldCore].map((core) =>
      core.defaultOptions(),
    ),
    ...[CellValueType.Number, CellValueType.DateTime].map(FormulaFieldCore.defaultOptions),
  ];
  const [former, later] = [make(), make()];
  expect(former).toEqual(later);
  expect(former.filter(({ formatting }, at) => formatting === later[at].formatting)).toEqual([]);
});
