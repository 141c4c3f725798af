import { screen } from '@/root/screen';

export default screen(() => import('@/composer/connectors/integration-callback-route'), 'IntegrationCallbackRoute');
