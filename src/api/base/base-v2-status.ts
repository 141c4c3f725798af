import { z } from 'zod';

/** The reasons why the server uses its second implementation for a base, or why it doesn't. */
export const v2ReasonSchema = z.enum([
  'env_force_v2_all',
  'config_force_v2_all',
  'new_base',
  'header_override',
  'space_feature',
  'unsupported_feature',
  'disabled',
  'feature_not_enabled',
  'no_feature',
]);
export type IV2Reason = z.infer<typeof v2ReasonSchema>;

export const baseV2StatusSchema = z.object({ useV2: z.boolean(), reason: v2ReasonSchema });
export type IBaseV2Status = z.infer<typeof baseV2StatusSchema>;
