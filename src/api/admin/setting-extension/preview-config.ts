import { z } from 'zod';

import { limitGroups } from '@/core/utils/limit-groups';

import { PREVIEW_CONFIG_PATHS } from './preview-config-path';

export const DEFAULT_PREVIEW_CONFIG_PROFILE_ID = 'preview-cloud-default';

export const previewConfigPathSchema = z.enum(PREVIEW_CONFIG_PATHS);
export const previewConfigContentSchema = z.record(z.string(), z.any());

const itemSchema = z
  .object({
    path: previewConfigPathSchema,
    label: z.string(),
    description: z.string(),
    get children() {
      return z.array(itemSchema).optional();
    },
  })
  .meta({ id: 'PreviewConfigItem' });

const itemsSchema = z.array(limitGroups(itemSchema, ({ children }) => children));

export const previewConfigItemSchema = itemSchema.extend({ children: itemsSchema.optional() });

/** A profile of settings that several instances share, with its newest version. */
export const previewConfigProfileSchema = z.object({
  id: z.string(),
  environment: z.string(),
  name: z.string(),
  content: previewConfigContentSchema,
  updatedBy: z.string().nullish(),
  createdAt: z.string(),
  updatedAt: z.string(),
  latestVersionId: z.string().nullish(),
  latestVersionName: z.string().nullish(),
});

export const previewConfigVersionSchema = z.object({
  id: z.string(),
  profileId: z.string(),
  versionName: z.string(),
  environment: z.string(),
  content: previewConfigContentSchema.optional(),
  createdBy: z.string().nullish(),
  createdAt: z.string(),
});

export const getPreviewConfigVoSchema = z.object({
  enabled: z.boolean(),
  isPreview: z.boolean().meta({ description: 'This is a preview instance' }),
  profileId: z.string(),
  sourceOrigin: z.string().optional().meta({ description: 'Where the profiles come from' }),
  sourceError: z.string().optional().meta({ description: 'Why they could not be read' }),
  items: itemsSchema,
  localContent: previewConfigContentSchema,
  remoteProfile: previewConfigProfileSchema.optional(),
  versions: z.array(previewConfigVersionSchema).optional(),
});

export const previewConfigApplyRoSchema = z.object({
  profileId: z.string().optional(),
  paths: z.array(previewConfigPathSchema).min(1),
  content: previewConfigContentSchema.optional(),
});

export const previewConfigSaveRemoteRoSchema = previewConfigApplyRoSchema.extend({
  environment: z.string().optional(),
  name: z.string().optional(),
  versionName: z.string().optional(),
});
