import { z } from 'zod';

export enum ConnectorEventSourceStatus {
  Pending = 'pending',
  Active = 'active',
  Disconnected = 'disconnected',
}

export const isConnectorEventSourceLive = (status: ConnectorEventSourceStatus): boolean =>
  status === ConnectorEventSourceStatus.Pending || status === ConnectorEventSourceStatus.Active;

export enum ConnectorEventConsumerType {
  Workflow = 'workflow',
  Routine = 'routine',
}

export enum ConnectorEventDisconnectReason {
  GrantRevoked = 'grantRevoked',
  ConnectionDeleted = 'connectionDeleted',
  ProviderDisabled = 'providerDisabled',
  SubscribeFailed = 'subscribeFailed',
}

export enum ConnectorEventKind {
  /** Pushed by the app. */
  Webhook = 'webhook',
  /** Fetched by the platform, as often as the platform wants. */
  Poll = 'poll',
}

/** The workflow or routine that takes the events. */
export const connectorEventResourceQuerySchema = z.object({
  consumerType: z.enum(ConnectorEventConsumerType),
  resourceId: z.string(),
});
export type IConnectorEventResourceQuery = z.infer<typeof connectorEventResourceQuerySchema>;
