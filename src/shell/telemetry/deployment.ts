import { isHostedServer } from '../server-url';

export const deploymentOf = (serverUrl: string) => (isHostedServer(serverUrl) ? 'hosted' : 'self-hosted');
