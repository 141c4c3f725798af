import { z } from 'zod';

export const baseShareVoSchema = z.object({
  baseId: z.string(),
  shareId: z.string(),
  password: z.boolean().meta({ description: 'Whether the link asks for a password' }),
  nodeId: z.string().nullable().meta({ description: 'The shared node; null when the whole project is shared' }),
  allowSave: z.boolean().nullable(),
  allowCopy: z.boolean().nullable(),
  allowEdit: z.boolean().nullable(),
  enabled: z.boolean(),
});
export type IBaseShareVo = z.infer<typeof baseShareVoSchema>;

/** The part of a share link that its visitors get. */
export const baseShareMetaSchema = baseShareVoSchema.omit({ baseId: true, shareId: true, enabled: true });
export type IBaseShareMeta = z.infer<typeof baseShareMetaSchema>;

export const baseShareParamsSchema = z.object({ baseId: z.string(), shareId: z.string() });
