export { AskQuestionForm } from './ask-question-form';
export { CredentialRequestCard } from './credential-request-card';
export { GoogleSheetPickCard } from './google-sheet-pick-card';
export { IntegrationConnectCard } from './integration-connect-card';
