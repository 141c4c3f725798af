/** Realtime events about a workflow that is being edited. */
export enum WorkflowPresenceEventType {
  WebhookTestCompleted = 'webhook.test.completed',
}
