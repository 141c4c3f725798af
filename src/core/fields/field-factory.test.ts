import { FieldCore } from './field-core';
import { createFieldCore } from './field-factory';
import type { IFieldVo } from './field-record';
import { FieldType } from './field-type';
import type { FieldVisitor } from './field-visitor';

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
