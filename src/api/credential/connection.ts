import { z } from 'zod';

import { credentialUsageVoSchema } from './credential-usage';
import { IntegrationSource } from '../composio-integration/integration-source';
import { UserIntegrationProvider } from '../user-integration/user-integration-provider';

const accountSchema = z.object({
  id: z.string(),
  name: z.string(),
  displayName: z.string().optional(),
  connectedTime: z.string().nullable(),
  lastUsedTime: z.string().nullable(),
  usages: z.array(credentialUsageVoSchema),
});

/** An account at an outside service that the user has connected. */
export const connectionVoSchema = z.discriminatedUnion('source', [
  accountSchema.extend({
    source: z.literal(IntegrationSource.Native),
    provider: z.enum(UserIntegrationProvider),
  }),
  accountSchema.extend({
    source: z.literal(IntegrationSource.Composio),
    provider: z.string().meta({ description: 'Composio toolkit slug, e.g. github' }),
  }),
]);
export type IConnectionVo = z.infer<typeof connectionVoSchema>;
