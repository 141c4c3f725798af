import { z } from 'zod';

import { IdPrefix } from '@/core/id';

import { templateCoverVoSchema } from './template-cover';
import { templateKindSchema } from './template-kind';

/** The choices with which a base was published. */
export const publishInfoSchema = z.object({
  nodes: z.array(z.string()).optional(),
  includeData: z.boolean().optional(),
  defaultActiveNodeId: z.string().nullish(),
  defaultUrl: z.string().optional(),
});

export const templateCategoryIdSchema = z.string().startsWith(IdPrefix.TemplateCategory);

export const templateVoSchema = z.object({
  id: z.string().startsWith(IdPrefix.Template),
  name: z.string().optional(),
  categoryId: z.array(templateCategoryIdSchema).optional(),
  isSystem: z.boolean().optional(),
  featured: z.boolean().optional(),
  isPublished: z.boolean().optional(),
  snapshot: z.object({
    baseId: z.string().startsWith(IdPrefix.Base),
    snapshotTime: z.iso.datetime({ offset: true }),
    spaceId: z.string().startsWith(IdPrefix.Space),
    name: z.string(),
  }),
  description: z.string().optional(),
  baseId: z.string().startsWith(IdPrefix.Base).optional(),
  cover: templateCoverVoSchema,
  usageCount: z.number(),
  markdownDescription: z.string().optional(),
  publishInfo: publishInfoSchema.optional(),
  visitCount: z.number(),
  kind: templateKindSchema.nullish(),
  createdBy: z
    .object({
      id: z.string().startsWith(IdPrefix.User),
      name: z.string().optional(),
      avatar: z.string().optional(),
      email: z.string().optional(),
    })
    .nullable(),
});
export type ITemplateVo = z.infer<typeof templateVoSchema>;
