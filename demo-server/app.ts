import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';

import { publicSettingAnswers } from './admin/public-setting';
import { mobileAnswers } from './auth/mobile';
import { passwordAnswers } from './auth/password';
import { rowCountAnswers } from './billing/row-count';
import { signInPages } from './pages/sign-in';
import { pinAnswers } from './pin/pins';
import { takeProblems } from './problems';
import { createRouter } from './router';

const answers = [...publicSettingAnswers, ...passwordAnswers, ...mobileAnswers, ...pinAnswers, ...rowCountAnswers];

/** The whole server: the API, the pages that the client opens, and the browser client in `clientFolder`. */
export const createApp = (clientFolder: string) =>
  new Hono()
    .get('/demo/problems', (context) => context.json(takeProblems()))
    .route('/api', createRouter(answers))
    .route('/', signInPages)
    .use(serveStatic({ root: clientFolder }))
    .get('*', serveStatic({ root: clientFolder, path: 'index.html' }));
