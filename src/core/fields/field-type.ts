export enum FieldType {
  SingleLineText = 'singleLineText',
  LongText = 'longText',
  User = 'user',
  Attachment = 'attachment',
  Checkbox = 'checkbox',
  MultipleSelect = 'multipleSelect',
  SingleSelect = 'singleSelect',
  Date = 'date',
  Number = 'number',
  Rating = 'rating',
  Formula = 'formula',
  Rollup = 'rollup',
  ConditionalRollup = 'conditionalRollup',
  Link = 'link',
  CreatedTime = 'createdTime',
  LastModifiedTime = 'lastModifiedTime',
  CreatedBy = 'createdBy',
  LastModifiedBy = 'lastModifiedBy',
  AutoNumber = 'autoNumber',
  Button = 'button',
}

/** Types that a table's primary field may have. */
export const PRIMARY_SUPPORTED_TYPES: ReadonlySet<FieldType> = new Set([
  FieldType.SingleLineText,
  FieldType.LongText,
  FieldType.User,
  FieldType.MultipleSelect,
  FieldType.SingleSelect,
  FieldType.Date,
  FieldType.Number,
  FieldType.Rating,
  FieldType.Formula,
  FieldType.CreatedTime,
  FieldType.LastModifiedTime,
  FieldType.CreatedBy,
  FieldType.LastModifiedBy,
  FieldType.AutoNumber,
]);

/** Types that an import can create, in the order in which they are offered. */
export const IMPORT_SUPPORTED_TYPES: readonly FieldType[] = [
  FieldType.SingleLineText,
  FieldType.LongText,
  FieldType.Date,
  FieldType.Number,
  FieldType.Attachment,
  FieldType.Checkbox,
  FieldType.MultipleSelect,
  FieldType.SingleSelect,
  FieldType.User,
];

/** Types that can enforce unique values. */
export const UNIQUE_VALIDATION_FIELD_TYPES: ReadonlySet<FieldType> = new Set([
  FieldType.SingleLineText,
  FieldType.LongText,
  FieldType.Number,
  FieldType.Date,
]);

/** Types that can enforce a value in every record. */
export const NOT_NULL_VALIDATION_FIELD_TYPES: ReadonlySet<FieldType> = new Set([
  FieldType.SingleLineText,
  FieldType.LongText,
  FieldType.Number,
  FieldType.SingleSelect,
  FieldType.MultipleSelect,
  FieldType.User,
  FieldType.Date,
  FieldType.Rating,
  FieldType.Attachment,
  FieldType.Link,
]);
