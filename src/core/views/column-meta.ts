import { z } from 'zod';

import { IdPrefix } from '@/core/id';
import { explainNearestForm } from '@/core/utils/explain-issues';

import { StatisticsFunc } from './statistics';

const fieldIdSchema = z.string().startsWith(IdPrefix.Field).meta({ example: 'fldXXXXXXX' });

export const columnSchemaBase = z
  .object({
    order: z.number().meta({ description: 'Order is a floating number, column will sort by it in the view.' }),
  })
  .meta({ description: 'A mapping of field IDs to their corresponding column metadata.' });

export const gridColumnSchema = columnSchemaBase.extend({
  width: z.number().optional().meta({ description: 'Column width in the view.' }),
  hidden: z.boolean().optional().meta({ description: 'If column hidden in the view.' }),
  statisticFunc: z
    .enum(StatisticsFunc)
    .nullish()
    .meta({ description: 'Statistic function of the column in the view.' }),
});
export type IGridColumn = z.infer<typeof gridColumnSchema>;

export const kanbanColumnSchema = columnSchemaBase.extend({
  visible: z.boolean().optional().meta({ description: 'If column visible in the kanban view.' }),
});
export type IKanbanColumn = z.infer<typeof kanbanColumnSchema>;

export const galleryColumnSchema = columnSchemaBase.extend({
  visible: z.boolean().optional().meta({ description: 'If column visible in the gallery view.' }),
});
export type IGalleryColumn = z.infer<typeof galleryColumnSchema>;

export const calendarColumnSchema = columnSchemaBase.extend({
  visible: z.boolean().optional().meta({ description: 'If column visible in the calendar view.' }),
});
export type ICalendarColumn = z.infer<typeof calendarColumnSchema>;

export const formColumnSchema = columnSchemaBase.extend({
  visible: z.boolean().optional().meta({ description: 'If column visible in the view.' }),
  required: z.boolean().optional().meta({ description: 'If column is required.' }),
});
export type IFormColumn = z.infer<typeof formColumnSchema>;

export const pluginColumnSchema = columnSchemaBase.extend({
  hidden: z.boolean().optional().meta({ description: 'If column hidden in the view.' }),
});
export type IPluginColumn = z.infer<typeof pluginColumnSchema>;

/**
 * The settings of one column in a view of any type. A calendar has no form of its own here: its columns have that of a
 * kanban view.
 */
export const columnSchema = z.union(
  [
    gridColumnSchema.strict(),
    kanbanColumnSchema.strict(),
    galleryColumnSchema.strict(),
    formColumnSchema.strict(),
    pluginColumnSchema.strict(),
  ],
  { error: explainNearestForm },
);
export type IColumn = z.infer<typeof columnSchema>;

export const columnMetaSchema = z.record(fieldIdSchema, columnSchema);
export type IColumnMeta = z.infer<typeof columnMetaSchema>;

export const gridColumnMetaSchema = z.record(fieldIdSchema, gridColumnSchema);
export type IGridColumnMeta = z.infer<typeof gridColumnMetaSchema>;

export const kanbanColumnMetaSchema = z.record(fieldIdSchema, kanbanColumnSchema);
export type IKanbanColumnMeta = z.infer<typeof kanbanColumnMetaSchema>;

export const galleryColumnMetaSchema = z.record(fieldIdSchema, galleryColumnSchema);
export type IGalleryColumnMeta = z.infer<typeof galleryColumnMetaSchema>;

export const calendarColumnMetaSchema = z.record(fieldIdSchema, calendarColumnSchema);
export type ICalendarColumnMeta = z.infer<typeof calendarColumnMetaSchema>;

export const formColumnMetaSchema = z.record(fieldIdSchema, formColumnSchema);
export type IFormColumnMeta = z.infer<typeof formColumnMetaSchema>;

export const pluginColumnMetaSchema = z.record(fieldIdSchema, pluginColumnSchema);
export type IPluginColumnMeta = z.infer<typeof pluginColumnMetaSchema>;

export const columnMetaRoSchema = z.array(
  z.object({
    fieldId: fieldIdSchema.meta({ description: 'Field ID' }),
    columnMeta: z.union(
      [
        gridColumnSchema.partial().strict(),
        kanbanColumnSchema.partial().strict(),
        formColumnSchema.partial().strict(),
        pluginColumnSchema.partial().strict(),
      ],
      { error: explainNearestForm },
    ),
  }),
);
export type IColumnMetaRo = z.infer<typeof columnMetaRoSchema>;

export const fieldsViewVisibleRoSchema = z.object({
  viewFields: z.array(z.object({ fieldId: fieldIdSchema.length(19), hidden: z.boolean() })).min(1),
});
export type IFieldsViewVisibleRo = z.infer<typeof fieldsViewVisibleRoSchema>;
