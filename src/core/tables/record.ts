import { z } from 'zod';

import type { FieldCore } from '@/core/fields/field-core';
import { IdPrefix } from '@/core/id';

/** How the cells of a record are named: by the id, the name or the database column of their field. */
export enum FieldKeyType {
  Id = 'id',
  Name = 'name',
  DbFieldName = 'dbFieldName',
}

/** How the values of cells are given: in the form of their field's type, or as text. */
export enum CellFormat {
  Json = 'json',
  Text = 'text',
}

export const recordSchema = z.object({
  id: z.string().startsWith(IdPrefix.Record).meta({ description: 'The record id.' }),
  name: z.string().optional().meta({ description: 'primary field value' }),
  fields: z.record(z.string(), z.unknown()).meta({
    description: 'Objects with a fields key mapping fieldId or field name to value for that field.',
  }),
  autoNumber: z.number().optional().meta({ description: 'Auto number, a unique identifier for each record' }),
  createdTime: z.string().optional().meta({ description: 'Created time, date ISO string' }),
  lastModifiedTime: z.string().optional().meta({ description: 'Last modified time, date ISO string' }),
  createdBy: z.string().optional().meta({ description: 'Created by, user name' }),
  lastModifiedBy: z.string().optional().meta({ description: 'Last modified by, user name' }),
  permissions: z
    .record(z.string(), z.record(z.string(), z.boolean()))
    .optional()
    .meta({ description: 'Permissions for the record' }),
  undeletable: z.boolean().optional().meta({ description: 'Whether the record is undeletable' }),
});
export type IRecord = z.infer<typeof recordSchema>;

/**
 * A record of a table in memory. `fields` holds the values of its cells, by the same keys as `fieldMap` holds the
 * fields.
 */
export class RecordCore {
  isDeleted = false;
  fields!: IRecord['fields'];

  constructor(readonly fieldMap: ReadonlyMap<string, FieldCore>) {}

  getCellValue(key: string): unknown {
    // `hasOwn`, because a field may have the name of a property that every object has, such as "constructor".
    return Object.hasOwn(this.fields, key) ? this.fields[key] : undefined;
  }

  getCellValueAsString(key: string): string {
    const field = this.fieldMap.get(key);
    if (!field) throw new Error(`Field ${key} not found`);
    return field.cellValue2String(this.getCellValue(key));
  }
}
