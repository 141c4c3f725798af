import { z } from 'zod';

import { credentialResourceTypeSchema } from './credential-type';

/** A use of a credential, as its owner sees it. */
export const credentialUsageVoSchema = z.object({
  grantId: z.string(),
  alias: z.string(),
  resourceType: credentialResourceTypeSchema,
  resourceId: z.string(),
  resourceName: z.string().nullable(),
  resourceDeleted: z.boolean(),
  baseId: z.string(),
  baseName: z.string().nullable(),
  spaceId: z.string().nullable(),
  spaceName: z.string().nullable(),
  inSpace: z.boolean().meta({ description: 'The owner of the credential is still a member of the space' }),
  createdTime: z.string(),
});
export type ICredentialUsageVo = z.infer<typeof credentialUsageVoSchema>;
