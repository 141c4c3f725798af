import { screen } from '@/root/screen';

export default screen(() => import('@/connectors/integration-callback-route'), 'IntegrationCallbackRoute');
