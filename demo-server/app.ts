import { serveStatic } from '@hono/node-server/serve-static';
import { type Context, Hono } from 'hono';

import { publicSettingAnswers } from './admin/public-setting';
import { aiConfigAnswers } from './ai/ai-config';
import { appChatAnswers } from './app/app-chats';
import { appAnswers } from './app/apps';
import { fileStorage, uploadAnswers } from './attachments/uploads';
import { mobileAnswers } from './auth/mobile';
import { passwordAnswers } from './auth/password';
import { baseAnswers } from './base/bases';
import { baseNodeAnswers } from './base-node/nodes';
import { rowCountAnswers } from './billing/row-count';
import { listAnswers } from './chat/lists';
import { managementAnswers } from './chat/management';
import { messageAnswers } from './chat/messages';
import { paceSwitch } from './chat/pace';
import { preparationAnswers } from './chat/preparation';
import { sandboxAnswers, sandboxFiles } from './chat/sandbox';
import { seedChats } from './chat/seed';
import { streamAnswers } from './chat/stream';
import { composioAnswers } from './composio-integration/toolkits';
import { credentialAnswers } from './credential/credentials';
import { faultSwitches, meetFaults } from './faults';
import { notificationAnswers } from './notification/notifications';
import { connectPages } from './pages/connect-service';
import { providerPages } from './pages/provider-sign-in';
import { signInPages } from './pages/sign-in';
import { pinAnswers } from './pin/pin-list';
import { takeProblems } from './problems';
import { pushAnswers } from './push/devices';
import { createRouter } from './router';
import { routineAnswers } from './routine/routines';
import { spaceAnswers } from './space/spaces';
import { spaceHomeAnswers } from './space-home/home';
import { tableAnswers } from './table/tables';
import { lastVisitAnswers } from './user/last-visits';
import { avatarFiles, profileAnswers } from './user/profile';
import { userIntegrationAnswers } from './user-integration/integrations';

const answers = [
  ...publicSettingAnswers,
  ...aiConfigAnswers,
  ...passwordAnswers,
  ...mobileAnswers,
  ...profileAnswers,
  ...lastVisitAnswers,
  ...spaceAnswers,
  ...spaceHomeAnswers,
  ...baseAnswers,
  ...tableAnswers,
  ...uploadAnswers,
  ...pushAnswers,
  ...pinAnswers,
  ...notificationAnswers,
  ...baseNodeAnswers,
  ...appAnswers,
  ...routineAnswers,
  ...rowCountAnswers,
  ...messageAnswers,
  ...streamAnswers,
  ...appChatAnswers,
  ...listAnswers,
  ...managementAnswers,
  ...sandboxAnswers,
  ...preparationAnswers,
  ...userIntegrationAnswers,
  ...composioAnswers,
  ...credentialAnswers,
];

seedChats();

/** Bundles are named after their content, so a browser may keep them, together with what it has compiled. */
const keepBundles = (path: string, { header }: Context) => {
  if (path.includes('/_expo/static/')) header('Cache-Control', 'public, max-age=31536000, immutable');
};

/** The whole server: the API, the pages that the client opens, and the browser client in `clientFolder`. */
export const createApp = (clientFolder: string) =>
  new Hono()
    .get('/demo/problems', (context) => context.json(takeProblems()))
    .route('/', faultSwitches)
    .route('/', paceSwitch)
    .use('/api/*', meetFaults)
    .route('/', avatarFiles)
    .route('/', sandboxFiles)
    .route('/', fileStorage)
    .route('/', providerPages)
    .route('/', connectPages)
    .route('/api', createRouter(answers))
    .route('/', signInPages)
    .use(serveStatic({ root: clientFolder, precompressed: true, onFound: keepBundles }))
    .get('*', serveStatic({ root: clientFolder, path: 'index.html' }));
