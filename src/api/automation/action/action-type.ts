export enum WorkflowActionType {
  SendEmail = 'sendEmail',
  CreateRecord = 'createRecord',
  UpdateRecord = 'updateRecord',
  HttpRequest = 'httpRequest',
  GetRecords = 'getRecords',
  AiGenerate = 'aiGenerate',
  Script = 'script',
}
