import { serveStatic } from '@hono/node-server/serve-static';
import { type Context, Hono } from 'hono';

import { answers } from './answers';
import { appIconFiles } from './app/app-settings';
import { beginAnew } from './at-start';
import { fileStorage } from './attachments/uploads';
import { paceSwitch } from './chat/pace';
import { sandboxFiles } from './chat/sandbox';
import { faultSwitches, meetFaults } from './faults';
import { habitSwitch, trailChanges } from './habits';
import { hostedApplication } from './hosted/application';
import { isLive, liveClient } from './live-client';
import { accountPages } from './pages/account';
import { builtAppPages } from './pages/built-app';
import { connectPages } from './pages/connect-service';
import { invitationPages } from './pages/invitation';
import { providerPages } from './pages/provider-sign-in';
import { signInPages } from './pages/sign-in';
import { takeProblems } from './problems';
import { createRouter } from './router';
import { avatarFiles } from './user/profile';

/** Bundles are named after their content, so a browser may keep them, together with what it has compiled. */
const keepBundles = (path: string, { header }: Context) => {
  if (path.includes('/_expo/static/')) header('Cache-Control', 'public, max-age=31536000, immutable');
};

/**
 * A file that exists in the folder is served first. A missing path below `/_expo/` ends as 404,
 * since a page of HTML in place of a bundle would fail as a script. Any other path gets
 * `index.html`, so that the client's own router can show it.
 */
const builtClient = (folder: string) =>
  new Hono()
    .use(serveStatic({ root: folder, precompressed: true, onFound: keepBundles }))
    .get('/_expo/*', (context) => context.notFound())
    .get('*', serveStatic({ root: folder, path: 'index.html' }));

/**
 * The whole server: the API, the pages that the client opens, and the browser client, built in the folder `client` or live from
 * the bundler at this address.
 */
export function createApp(client: string) {
  beginAnew();
  // Kept in a constant because it is needed twice: `trailChanges` is given it, and later it is
  // mounted.
  const api = new Hono().route('/api', createRouter(answers));
  return new Hono()
    .route('/', builtAppPages)
    .post('/demo/restart', (context) => {
      beginAnew();
      return context.body(null, 204);
    })
    .get('/demo/problems', (context) => context.json(takeProblems()))
    .route('/', faultSwitches)
    .route('/', habitSwitch)
    .route('/', paceSwitch)
    .use('/api/*', meetFaults)
    .route('/', avatarFiles)
    .route('/', appIconFiles)
    .route('/', sandboxFiles)
    .route('/', fileStorage)
    .route('/', providerPages)
    .route('/', connectPages)
    .use('/api/*', trailChanges(api))
    .route('/', api)
    .route('/', signInPages)
    .route('/', accountPages)
    .route('/', invitationPages)
    .route('/', hostedApplication)
    .route('/', isLive(client) ? liveClient(client) : builtClient(client));
}
