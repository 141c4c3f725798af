import { type FieldType, NOT_NULL_VALIDATION_FIELD_TYPES, UNIQUE_VALIDATION_FIELD_TYPES } from './field-type';

// A lookup shows values of another table, which are not checked here.

export const checkFieldUniqueValidationEnabled = (type: FieldType, isLookup?: boolean) =>
  !isLookup && UNIQUE_VALIDATION_FIELD_TYPES.has(type);

export const checkFieldNotNullValidationEnabled = (type: FieldType, isLookup?: boolean) =>
  !isLookup && NOT_NULL_VALIDATION_FIELD_TYPES.has(type);

export const checkFieldValidationEnabled = (type: FieldType, isLookup?: boolean) =>
  checkFieldUniqueValidationEnabled(type, isLookup) || checkFieldNotNullValidationEnabled(type, isLookup);
