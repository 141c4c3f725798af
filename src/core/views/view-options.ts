import { z } from 'zod';

import { Colors } from '@/core/fields/colors';
import { explainNearestForm } from '@/core/utils/explain-issues';

import { ViewType } from './view-type';

export enum RowHeightLevel {
  Short = 'short',
  Medium = 'medium',
  Tall = 'tall',
  ExtraTall = 'extraTall',
  AutoFit = 'autoFit',
}

/** Where a calendar takes the colours of its events from. */
export enum ColorConfigType {
  Field = 'field',
  Custom = 'custom',
}

export const gridViewOptionSchema = z.strictObject({
  rowHeight: z.enum(RowHeightLevel).optional().meta({ description: 'The row height level of row in view' }),
  fieldNameDisplayLines: z
    .number()
    .min(1)
    .max(3)
    .optional()
    .meta({ description: 'The field name display lines in view' }),
  frozenColumnCount: z.number().min(0).optional().meta({
    description:
      'The frozen column count in view. Deprecated: this field will be removed in a future release and may no longer take effect.',
    deprecated: true,
  }),
  frozenFieldId: z.string().optional().meta({ description: 'Freeze to the right side of this field id in grid view' }),
});
export type IGridViewOptions = z.infer<typeof gridViewOptionSchema>;

export const kanbanViewOptionSchema = z.strictObject({
  stackFieldId: z.string().optional().meta({ description: 'The field id of the Kanban stack.' }),
  coverFieldId: z.string().nullish().meta({
    description:
      'The cover field id is a designated attachment field id, the contents of which appear at the top of each Kanban card.',
  }),
  isCoverFit: z.boolean().optional().meta({ description: 'If true, cover images are resized to fit Kanban cards.' }),
  isFieldNameHidden: z.boolean().optional().meta({ description: 'If true, hides field name in the Kanban cards.' }),
  isEmptyStackHidden: z.boolean().optional().meta({ description: 'If true, hides empty stacks in the Kanban.' }),
});
export type IKanbanViewOptions = z.infer<typeof kanbanViewOptionSchema>;

export const galleryViewOptionSchema = z.strictObject({
  coverFieldId: z.string().nullish().meta({
    description:
      'The cover field id is a designated attachment field id, the contents of which appear at the top of each gallery card.',
  }),
  isCoverFit: z.boolean().optional().meta({ description: 'If true, cover images are resized to fit gallery cards.' }),
  isFieldNameHidden: z.boolean().optional().meta({ description: 'If true, hides field name in the gallery cards.' }),
});
export type IGalleryViewOptions = z.infer<typeof galleryViewOptionSchema>;

export const colorConfigSchema = z.object({
  type: z.enum(ColorConfigType),
  fieldId: z.string().nullish().meta({ description: 'The color field id.' }),
  color: z.enum(Colors).nullish().meta({ description: 'The color.' }),
});
export type IColorConfig = z.infer<typeof colorConfigSchema>;

export const calendarViewOptionSchema = z.strictObject({
  startDateFieldId: z.string().nullish().meta({ description: 'The start date field id.' }),
  endDateFieldId: z.string().nullish().meta({ description: 'The end date field id.' }),
  titleFieldId: z.string().nullish().meta({ description: 'The title field id.' }),
  colorConfig: colorConfigSchema.nullish(),
});
export type ICalendarViewOptions = z.infer<typeof calendarViewOptionSchema>;

export const formViewOptionSchema = z.strictObject({
  coverUrl: z.string().optional().meta({ description: 'The cover url of the form' }),
  logoUrl: z.string().optional().meta({ description: 'The logo url of the form' }),
  submitLabel: z.string().optional().meta({ description: 'The submit button text of the form' }),
});
export type IFormViewOptions = z.infer<typeof formViewOptionSchema>;

export const pluginViewOptionSchema = z.strictObject({
  pluginId: z.string().meta({ description: 'The plugin id' }),
  pluginInstallId: z.string().meta({ description: 'The plugin install id' }),
  pluginLogo: z.string().meta({ description: 'The plugin logo' }),
});
export type IPluginViewOptions = z.infer<typeof pluginViewOptionSchema>;

export const viewOptionsSchema = z.union(
  [
    gridViewOptionSchema,
    kanbanViewOptionSchema,
    galleryViewOptionSchema,
    calendarViewOptionSchema,
    formViewOptionSchema,
    pluginViewOptionSchema,
  ],
  { error: explainNearestForm },
);
export type IViewOptions = z.infer<typeof viewOptionsSchema>;

export const optionsSchemaByViewType: Record<ViewType, z.ZodType<IViewOptions>> = {
  [ViewType.Grid]: gridViewOptionSchema,
  [ViewType.Calendar]: calendarViewOptionSchema,
  [ViewType.Kanban]: kanbanViewOptionSchema,
  [ViewType.Form]: formViewOptionSchema,
  [ViewType.Gallery]: galleryViewOptionSchema,
  [ViewType.Plugin]: pluginViewOptionSchema,
};

/** Throws unless the options are those of a view of this type. */
export function validateOptionsType(type: ViewType, options: unknown): void {
  if (!Object.hasOwn(optionsSchemaByViewType, type)) throw new Error(`Unsupported view type: ${type}`);
  optionsSchemaByViewType[type].parse(options);
}
