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
  /** The app sends its events to the platform. */
  Webhook = 'webhook',
  /** The platform asks the app for new events from time to time. */
  Poll = 'poll',
}

/** The workflow or routine that is started by the events. */
export const connectorEventResourceQuerySchema = z.object({
  consumerType: z.enum(ConnectorEventConsumerType),
  resourceId: z.string(),
});
export type IConnectorEventResourceQuery = z.infer<typeof connectorEventResourceQuerySchema>;
