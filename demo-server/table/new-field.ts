/*
 * Turns a client's request for a field into the complete field that the server works with. The
 * type decides the kind of cell value, whether a cell can hold several, and which default options
 * are filled in. The database type is then derived from the first two together with the type
 * itself.
 */
import { CellValueType } from '@/core/fields/cell-value-type';
import { Colors } from '@/core/fields/colors';
import { DateFieldCore } from '@/core/fields/date-field';
import { getDbFieldType } from '@/core/fields/db-field-type';
import type { IFieldVo } from '@/core/fields/field-record';
import type { ICreateFieldRo } from '@/core/fields/field-requests';
import { FieldType } from '@/core/fields/field-type';
import { NumberFieldCore } from '@/core/fields/number-field';
import type { ISelectFieldOptionsRo } from '@/core/fields/select-choice';
import { generateChoiceId, generateFieldId } from '@/core/id';

/**
 * Types without an entry count as String, so a new type with another kind of value has to be added
 * here.
 */
const cellValueTypes: Partial<Record<FieldType, CellValueType>> = {
  [FieldType.Number]: CellValueType.Number,
  [FieldType.Rating]: CellValueType.Number,
  [FieldType.AutoNumber]: CellValueType.Number,
  [FieldType.Checkbox]: CellValueType.Boolean,
  [FieldType.Date]: CellValueType.DateTime,
  [FieldType.CreatedTime]: CellValueType.DateTime,
  [FieldType.LastModifiedTime]: CellValueType.DateTime,
};

const colors = Object.values(Colors);

function completeOptions({ type, options }: ICreateFieldRo): object {
  if (type === FieldType.SingleSelect || type === FieldType.MultipleSelect) {
    const { choices = [] } = (options ?? {}) as Partial<ISelectFieldOptionsRo>;
    // The choice is spread last, so an id or color sent by the client wins over the generated one.
    // Colors go by position: the third choice gets colors[2].
    return { choices: choices.map((choice, index) => ({ id: generateChoiceId(), color: colors[index], ...choice })) };
  }
  // The defaults come first, so a client that sends only some options keeps the defaults for the
  // rest.
  if (type === FieldType.Number) return { ...NumberFieldCore.defaultOptions(), ...options };
  if (type === FieldType.Date) return { ...DateFieldCore.defaultOptions(), ...options };
  return { ...options };
}

/** A field as the server keeps it, from what a client says of it. */
export function newField(request: ICreateFieldRo, index: number): IFieldVo {
  // Names count from 1: an unnamed field at index 2 becomes 'Field 3'. A given id is kept, which
  // lets seeds use fixed ones.
  const { id = generateFieldId(), type, name = `Field ${index + 1}`, description } = request;
  const cellValueType = cellValueTypes[type] ?? CellValueType.String;
  // Undefined rather than false, so that JSON leaves the key out. The same goes for isPrimary,
  // which is set only at index 0.
  const isMultipleCellValue = type === FieldType.MultipleSelect || type === FieldType.Attachment || undefined;
  return {
    id,
    name,
    type,
    description: description ?? undefined,
    options: completeOptions(request) as IFieldVo['options'],
    isPrimary: index === 0 || undefined,
    cellValueType,
    isMultipleCellValue,
    dbFieldType: getDbFieldType(type, cellValueType, isMultipleCellValue),
    dbFieldName: id,
  };
}
