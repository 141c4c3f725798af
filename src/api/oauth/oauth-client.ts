import { z } from 'zod';

/**
 * An OAuth application, for its owner. The description is missing here: before you change an application, take the
 * description from the list of applications, or it is lost.
 */
export const oauthGetVoSchema = z.object({
  clientId: z.string(),
  name: z.string(),
  secrets: z.array(z.object({ id: z.string(), secret: z.string(), lastUsedTime: z.string().optional() })).optional(),
  scopes: z.array(z.string()).optional(),
  logo: z.url().optional(),
  homepage: z.url(),
  redirectUris: z.array(z.url()),
  allowDeviceFlow: z.boolean().optional(),
});
export type IOAuthGetVo = z.infer<typeof oauthGetVoSchema>;
