import { z } from 'zod';

import { IntegrationSource } from './integration-source';

/** An account that the user has connected. */
export const composioAccountSchema = z.object({
  integrationId: z.string().optional(),
  connectedAccountId: z.string().optional().meta({ description: "Composio's id of the account" }),
  name: z.string(),
  displayName: z.string().optional(),
  isConnected: z.boolean(),
  viaCredential: z.boolean().optional().meta({ description: 'Connected with entered values instead of a link' }),
  lastUsedTime: z.string().optional(),
  connectedTime: z.string().optional(),
});
export type IComposioAccount = z.infer<typeof composioAccountSchema>;

/** An outside service that can be connected through Composio, with the user's accounts there. */
export const composioToolkitSchema = z.object({
  source: z.literal(IntegrationSource.Composio),
  toolkit: z.string().meta({ description: 'Composio toolkit slug, e.g. github' }),
  name: z.string(),
  isConnected: z.boolean(),
  needsCredential: z.boolean().meta({ description: 'Connected with entered values instead of a link' }),
  acceptsCredential: z.boolean().optional().meta({ description: 'Can be connected with entered values as well' }),
  integrationId: z.string().optional(),
  connectedAccountId: z.string().optional().meta({ description: "Composio's id of the account" }),
  lastUsedTime: z.string().optional(),
  connectedTime: z.string().optional(),
  accounts: z.array(composioAccountSchema),
});
export type IComposioToolkit = z.infer<typeof composioToolkitSchema>;
