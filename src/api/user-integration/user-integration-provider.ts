/** The outside services that the server connects to by itself. */
export enum UserIntegrationProvider {
  Slack = 'slack',
  Gmail = 'gmail',
  Outlook = 'outlook',
  Airtable = 'airtable',
  GoogleSheet = 'googleSheet',
}
