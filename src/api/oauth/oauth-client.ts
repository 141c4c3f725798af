import { z } from 'zod';

/**
 * An application as its owner sees it. The description is in the list of applications only; whoever changes an
 * application has to take it from there, or it is lost.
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
