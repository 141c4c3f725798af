import { z } from 'zod';

import { filterSchema } from '@/core/filter/filter';
import { IdPrefix } from '@/core/id';
import { sortSchema } from '@/core/sort/sort';

import { columnMetaSchema } from './column-meta';
import { groupSchema } from './group';
import { shareViewMetaSchema } from './share-view-meta';
import { optionsSchemaByViewType, viewOptionsSchema } from './view-options';
import { ViewType } from './view-type';

const viewTypeSchema = z.enum(ViewType, {
  error: ({ input }) => (typeof input === 'string' ? `Unknown view type: ${input}` : undefined),
});

export const viewVoSchema = z.object({
  id: z.string().startsWith(IdPrefix.View),
  name: z.string(),
  type: viewTypeSchema,
  description: z.string().optional(),
  order: z.number().optional(),
  options: viewOptionsSchema.optional(),
  sort: sortSchema.optional(),
  filter: filterSchema.optional(),
  group: groupSchema.optional(),
  isLocked: z.boolean().optional(),
  shareId: z.string().optional(),
  enableShare: z.boolean().optional(),
  shareMeta: shareViewMetaSchema.optional(),
  createdBy: z.string(),
  lastModifiedBy: z.string().optional(),
  createdTime: z.string(),
  lastModifiedTime: z.string().optional(),
  columnMeta: columnMetaSchema,
  pluginId: z.string().optional(),
});
export type IViewVo = z.infer<typeof viewVoSchema>;

/** The properties of a view that hold structured values rather than scalars. */
export const VIEW_JSON_KEYS = [
  'options',
  'sort',
  'filter',
  'group',
  'shareMeta',
  'columnMeta',
] as const satisfies (keyof IViewVo)[];

/** The body that creates or changes a view: the options must be those of the view's own type. */
export const viewRoSchema = viewVoSchema
  .omit({
    id: true,
    pluginId: true,
    createdBy: true,
    lastModifiedBy: true,
    createdTime: true,
    lastModifiedTime: true,
  })
  .partial({ name: true, order: true, columnMeta: true, isLocked: true })
  .superRefine(({ type, options }, context) => {
    // If the schema has already refused the options, there is nothing more to say about them.
    if (context.issues.length || (!options && type !== ViewType.Plugin)) return;
    const problem = optionsSchemaByViewType[type].safeParse(options).error?.issues[0];
    if (problem) context.addIssue({ ...problem, path: ['options'] });
  });
export type IViewRo = z.infer<typeof viewRoSchema>;
