export { IntegrationCallbackRoute as default } from '@/composer/connectors/integration-callback-route';
