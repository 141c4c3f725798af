import { z } from 'zod';

/** Who keeps the connection to an outside service: this server, or the integration service Composio. */
export enum IntegrationSource {
  Native = 'native',
  Composio = 'composio',
}
export const integrationSourceSchema = z.enum(IntegrationSource);
