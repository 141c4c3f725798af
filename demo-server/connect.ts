import type { Hono } from 'hono';

import { apiClient } from '@/api/api-client';
import { signin } from '@/api/auth/signin';

import { DEMO_LOGIN } from './users';

/** For tests: sends the client's calls to a server in this process, as a signed-in user. Gives the session's cookie. */
export async function connect(server: Hono, login = DEMO_LOGIN): Promise<string> {
  Object.assign(apiClient.defaults, {
    baseURL: 'http://demo.example/api',
    adapter: 'fetch',
    env: { fetch: async (request: Request) => server.fetch(request) },
  });
  const { headers } = await signin(login);
  const cookie = String(headers['set-cookie']).split(';')[0];
  apiClient.defaults.headers.common.Cookie = cookie;
  return cookie;
}
