import { serve } from '@hono/node-server';
import { once } from 'node:events';
import http from 'node:http';
import type { AddressInfo } from 'node:net';

import { getPublicSetting } from '@/api/admin/get-public-setting';
import { getAIConfig } from '@/api/ai/get-ai-config';
import { userMe } from '@/api/auth/user-me';
import { clearPushPresence } from '@/api/push/clear-push-presence';
import { PushPlatform, registerPushDevice } from '@/api/push/register-push-device';
import { reportPushPresence } from '@/api/push/report-push-presence';
import { unregisterPushDevice } from '@/api/push/unregister-push-device';
import { updateUserAvatar } from '@/api/user/update-user-avatar';
import { updateUserLang } from '@/api/user/update-user-lang';
import { updateUserName } from '@/api/user/update-user-name';
import { updateUserNotifyMeta } from '@/api/user/update-user-notify-meta';

import { createApp } from './app';
import { connect } from './connect';
import { holdAnswers } from './faults';
import { takeProblems } from './problems';
import { wait } from './wait';

const app = createApp('.');

beforeAll(async () => {
  await connect(app);
});

test("changes of the user's own account are part of the next answer about the current user", async () => {
  const form = new FormData();
  form.append('file', new File(['image'], 'me.png', { type: 'image/png' }));
  await updateUserName({ name: 'Mira' });
  await updateUserLang({ lang: 'ar' });
  await updateUserAvatar(form);
  await updateUserNotifyMeta({ pushGate: false });
  await updateUserNotifyMeta({ email: true });

  const { data: me } = await userMe();
  expect(me).toMatchObject({ name: 'Mira', lang: 'ar', notifyMeta: { pushGate: false, email: true } });
  const avatar = await app.request(me.avatar!);
  expect([avatar.headers.get('Content-Type'), await avatar.text()]).toEqual(['image/png', 'image']);
});

test.each<[string, () => Promise<{ status: number }>, number]>([
  ['public settings', getPublicSetting, 200],
  ['AI configuration of a base', () => getAIConfig('bse1'), 200],
  [
    'a new push device',
    () => registerPushDevice({ platform: PushPlatform.Android, token: 't', deviceId: 'd1', locale: '' }),
    201,
  ],
  ['presence without a chat', () => reportPushPresence({ deviceId: 'd1', chatId: undefined }), 200],
  ['the end of a presence', () => clearPushPresence({ deviceId: 'd1' }), 200],
  ['the release of a push device', () => unregisterPushDevice('d1'), 200],
])('call and answer fit the contract: %s', async (_, call, status) => {
  expect((await call()).status).toBe(status);
});

test('a call that the client cancels before it was read does not count as a broken contract', async () => {
  const server = serve({ fetch: app.fetch, hostname: '127.0.0.1', port: 0 });
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  const goOn = holdAnswers({ path: 'signin' });
  const call = http.request({ port, host: '127.0.0.1', path: '/api/auth/signin', method: 'POST' });
  call.on('error', () => {});
  call.end(JSON.stringify({ email: 'a@b.example', password: 'secret' }));
  const [request] = await once(server, 'request');
  call.destroy();
  await new Promise((resolve) => request.on('close', resolve));
  goOn();
  await wait(100);
  server.close();
  expect(takeProblems()).toEqual([]);
});
