import { z } from 'zod';

import { filterSchema } from '@/core/filter/filter';

import { Relationship } from './relationship';

export const linkFieldOptionsSchema = z.object({
  baseId: z.string().optional().meta({
    description: 'the project id of the table that this field is linked to, only required for cross project link',
  }),
  relationship: z
    .enum(Relationship)
    .meta({ description: 'describe the relationship from this table to the foreign table' }),
  foreignTableId: z.string().meta({ description: 'the table this field is linked to' }),
  lookupFieldId: z
    .string()
    .meta({ description: 'the field in the foreign table that will be displayed as the current field' }),
  isOneWay: z.boolean().optional().meta({
    description:
      'whether the field is a one-way link, when true, it will not generate a symmetric field, it is generally has better performance',
  }),
  fkHostTableName: z.string().meta({
    description:
      'the table name for storing keys, in many-to-many relationships, keys are stored in a separate intermediate table; in other relationships, keys are stored on one side as needed',
  }),
  selfKeyName: z.string().meta({ description: 'the name of the field that stores the current table primary key' }),
  foreignKeyName: z.string().meta({ description: 'The name of the field that stores the foreign table primary key' }),
  symmetricFieldId: z
    .string()
    .optional()
    .meta({ description: 'the symmetric field in the foreign table, empty if the field is a one-way link' }),
  filterByViewId: z
    .string()
    .nullish()
    .meta({ description: 'the view id that limits the number of records in the link field' }),
  visibleFieldIds: z.array(z.string()).nullish().meta({
    description:
      'the fields that will be displayed in the link field, the primary field is always visible even if omitted from this list',
  }),
  filter: filterSchema.optional(),
});
export type ILinkFieldOptions = z.infer<typeof linkFieldOptionsSchema>;

/** The options of a link in a request. They say nothing of where the keys are stored: the server chooses that. */
export const linkFieldOptionsRoSchema = linkFieldOptionsSchema
  .pick({
    baseId: true,
    relationship: true,
    foreignTableId: true,
    isOneWay: true,
    filterByViewId: true,
    visibleFieldIds: true,
    filter: true,
  })
  .extend({ lookupFieldId: linkFieldOptionsSchema.shape.lookupFieldId.optional() });
export type ILinkFieldOptionsRo = z.infer<typeof linkFieldOptionsRoSchema>;

export const linkFieldMetaSchema = z.object({
  hasOrderColumn: z.boolean().default(false).meta({
    description:
      'Whether this link field has an order column for maintaining insertion order. When true, the field uses a separate order column to preserve the order of linked records.',
  }),
});
export type ILinkFieldMeta = z.infer<typeof linkFieldMetaSchema>;
