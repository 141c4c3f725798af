import { z } from 'zod';

import { ConnectorEventKind } from '../connector-event/connector-event';

/** An app whose events can start workflows and routines. */
export const connectorEventToolkitSchema = z.object({
  slug: z.string().meta({ description: 'Slug of the connected app, e.g. github.' }),
  name: z.string(),
});

export const connectorEventTypeSchema = z.object({
  slug: z.string().meta({ description: 'Slug of the event type, e.g. GITHUB_ISSUE_ADDED_EVENT.' }),
  name: z.string(),
  description: z.string(),
  instructions: z.string().optional().meta({
    description: 'What the user has to do in the app itself for the event to arrive.',
  }),
  kind: z.enum(ConnectorEventKind),
  config: z.record(z.string(), z.any()).meta({
    description: 'JSON schema of the event parameters; the platform-owned poll interval is removed.',
  }),
  highVolume: z.boolean().meta({
    description: 'The event type takes no required parameter, so it fires for the whole account.',
  }),
  deprecated: z.boolean().optional().meta({
    description:
      'The app hid the event type from its catalog; it still resolves so a trigger saved with it keeps working.',
  }),
});
export type IConnectorEventType = z.infer<typeof connectorEventTypeSchema>;
