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
import { SelectFieldCore } from './select-field';

const operationNames = new Proxy({} as FieldVisitor<string>, { get: (_target, name) => () => name });

test.each(Object.entries(FieldType))(
  'a record of type %s becomes a field that visitors know as such',
  (member, type) => {
    const record = { id: 'fldSelf', name: 'Self', type, dbFieldName: 'self', isLookup: true } as IFieldVo;
    const field = createFieldCore(record);
    expect(field).toBeInstanceOf(FieldCore);
    expect(field).toMatchObject({ ...record, dbFieldNames: ['self'] });
    expect(field.accept(operationNames)).toBe(`visit${member}Field`);
  },
);

const toChoices = (name: string) => ({ choices: [{ id: 'choOnly', name, color: 'blue' }] });
const toExpression = (name: string) => ({ expression: `{${name}}` });

test.each([
  [FieldType.SingleSelect, toChoices],
  [FieldType.Formula, toExpression],
])(
  'using a %s field does not change its record, and a copy with other options follows the new ones',
  (type, toOptions) => {
    const make = (record: object) => createFieldCore({ type, ...record } as IFieldVo);
    const use = (field: FieldCore) =>
      field instanceof SelectFieldCore
        ? [...field.innerChoicesMap.keys()]
        : (field as FormulaFieldCore).getReferenceFieldIds();
    const field = make({ id: 'fldSelf', options: toOptions('a') });
    const record = JSON.stringify(field);
    expect(use(field)).toEqual(['a']);
    expect(JSON.stringify(field)).toBe(record);
    expect(use(make(JSON.parse(record)))).toEqual(['a']);
    expect(use(make({ ...field, options: toOptions('b') }))).toEqual(['b']);
  },
);

test('changing the formatting of a new field does not change other fields', () => {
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
