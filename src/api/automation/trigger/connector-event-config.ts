import { z } from 'zod';

import { credentialAliasSchema } from '../../credential/credential-alias';

/** An event of a connected app that starts a workflow or a routine. */
export const connectorEventTriggerConfigSchema = z.object({
  toolkit: z.string().min(1).meta({ description: 'Slug of the connected app the event comes from, e.g. github.' }),
  eventType: z.string().min(1).meta({ description: 'Slug of the event type, e.g. GITHUB_ISSUE_ADDED_EVENT.' }),
  alias: credentialAliasSchema.optional().meta({
    description:
      'The alias the account to subscribe with is granted to this resource under; a trigger saved without one cannot be activated or listen.',
  }),
  eventConfig: z
    .record(z.string(), z.unknown())
    .default({})
    .meta({ description: 'Event parameters as defined by the event type schema (repository, channel, label...).' }),
});
