import { z } from 'zod';

import { FieldKeyType } from '@/core/tables/record';

export const fieldKeyTypeRoSchema = z
  .enum(FieldKeyType, { error: 'Error fieldKeyType, You should set it to "name" or "id" or "dbFieldName"' })
  .default(FieldKeyType.Name)
  .meta({ description: "What the keys of a record's `fields` are: ids, names or database column names of the fields" });
