import { z } from 'zod';

export enum IntegrityIssueType {
  ForeignTableNotFound = 'ForeignTableNotFound',
  ForeignKeyNotFound = 'ForeignKeyNotFound',
  SelfKeyNotFound = 'SelfKeyNotFound',
  SymmetricFieldNotFound = 'SymmetricFieldNotFound',
  MissingRecordReference = 'MissingRecordReference',
  InvalidLinkReference = 'InvalidLinkReference',
  ForeignKeyHostTableNotFound = 'ForeignKeyHostTableNotFound',
  ReferenceFieldNotFound = 'ReferenceFieldNotFound',
  UniqueIndexNotFound = 'UniqueIndexNotFound',
  EmptyString = 'EmptyString',
  InvalidFilterOperator = 'InvalidFilterOperator',
  InvalidPrimaryLookup = 'InvalidPrimaryLookup',
  InvalidPrimaryType = 'InvalidPrimaryType',
  MissingPrimary = 'MissingPrimary',
}

export const integrityIssueSchema = z.object({
  type: z.enum(IntegrityIssueType),
  message: z.string(),
  fieldId: z.string(),
  tableId: z.string().optional(),
});
export type IIntegrityIssue = z.infer<typeof integrityIssueSchema>;
