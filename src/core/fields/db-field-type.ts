import { CellValueType } from './cell-value-type';
import { FieldType } from './field-type';

/** The type of the storage column that holds a field's values. */
export enum DbFieldType {
  Text = 'TEXT',
  Integer = 'INTEGER',
  DateTime = 'DATETIME',
  Real = 'REAL',
  Blob = 'BLOB',
  Json = 'JSON',
  Boolean = 'BOOLEAN',
}

const byFieldType: Partial<Record<FieldType, DbFieldType>> = {
  [FieldType.Link]: DbFieldType.Json,
  [FieldType.User]: DbFieldType.Json,
  [FieldType.Attachment]: DbFieldType.Json,
  [FieldType.Button]: DbFieldType.Json,
  [FieldType.CreatedBy]: DbFieldType.Json,
  [FieldType.LastModifiedBy]: DbFieldType.Json,
  [FieldType.AutoNumber]: DbFieldType.Integer,
};

const byCellValueType: Record<CellValueType, DbFieldType> = {
  [CellValueType.Number]: DbFieldType.Real,
  [CellValueType.DateTime]: DbFieldType.DateTime,
  [CellValueType.Boolean]: DbFieldType.Boolean,
  [CellValueType.String]: DbFieldType.Text,
};

export const getDbFieldType = (
  type: FieldType,
  cellValueType: CellValueType,
  isMultipleCellValue?: boolean,
): DbFieldType => {
  if (isMultipleCellValue) return DbFieldType.Json;
  const dbFieldType = byFieldType[type] ?? byCellValueType[cellValueType];
  if (!dbFieldType) throw new Error(`No storage column type for cell value type ${cellValueType}`);
  return dbFieldType;
};
