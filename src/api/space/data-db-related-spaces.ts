import { z } from 'zod';

import { dataDbBindingStateSchema, dataDbModeSchema } from './data-db-binding';

export const dataDbRelatedSpaceSchema = z.object({
  spaceId: z.string(),
  name: z.string(),
  isPrimary: z.boolean(),
  baseIds: z.array(z.string()),
  tableIds: z.array(z.string()),
  dataDbMode: dataDbModeSchema,
  dataDbState: dataDbBindingStateSchema.optional(),
  dataDbConnectionId: z.string().nullish(),
  dataDbUrlFingerprint: z.string().nullish(),
  dataDbDatabaseFingerprint: z.string().nullish(),
  dataDbDisplayHost: z.string().nullish(),
  dataDbDisplayDatabase: z.string().nullish(),
  dataDbInternalSchema: z.string().nullish(),
});
export type IDataDbRelatedSpace = z.infer<typeof dataDbRelatedSpaceSchema>;

/** A link field between tables in two different spaces. */
export const dataDbRelatedSpaceLinkSchema = z.object({
  fromSpaceId: z.string(),
  fromTableId: z.string(),
  fromFieldId: z.string(),
  toSpaceId: z.string(),
  toTableId: z.string(),
});
export type IDataDbRelatedSpaceLink = z.infer<typeof dataDbRelatedSpaceLinkSchema>;

/** The other spaces to which a space is connected by link fields. */
export const dataDbRelatedSpacesSchema = z.object({
  primarySpaceId: z.string(),
  hasCrossSpaceLinks: z.boolean(),
  spaces: z.array(dataDbRelatedSpaceSchema),
  links: z.array(dataDbRelatedSpaceLinkSchema),
});
export type IDataDbRelatedSpaces = z.infer<typeof dataDbRelatedSpacesSchema>;
