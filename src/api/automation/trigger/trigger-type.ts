export enum WorkflowTriggerType {
  RecordCreated = 'recordCreated',
  RecordUpdated = 'recordUpdated',
  RecordCreatedOrUpdated = 'recordCreatedOrUpdated',
  RecordMatchesConditions = 'recordMatchesConditions',
  ButtonClick = 'buttonClick',
  FormSubmitted = 'formSubmitted',
  ScheduledTime = 'scheduledTime',
  Webhook = 'webhook',
  EmailReceived = 'emailReceived',
  ConnectorEvent = 'connectorEvent',
}
