/** The outside services to which the server itself connects, without an integration service. */
export enum UserIntegrationProvider {
  Slack = 'slack',
  Gmail = 'gmail',
  Outlook = 'outlook',
  Airtable = 'airtable',
  GoogleSheet = 'googleSheet',
}
