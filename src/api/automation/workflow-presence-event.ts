/** The events that tell who is editing a workflow at the moment. */
export enum WorkflowPresenceEventType {
  WebhookTestCompleted = 'webhook.test.completed',
}
