import { z } from 'zod';

/** Why the server serves a base through its second implementation, or why not. */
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
