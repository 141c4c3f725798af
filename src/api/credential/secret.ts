import { z } from 'zod';

import { credentialUsageVoSchema } from './credential-usage';

/** A secret, without its value. */
export const secretVoSchema = z.object({
  id: z.string(),
  key: z.string(),
  description: z.string().nullable(),
  createdTime: z.string(),
  lastModifiedTime: z.string().nullable(),
  usages: z.array(credentialUsageVoSchema),
});
export type ISecretVo = z.infer<typeof secretVoSchema>;
