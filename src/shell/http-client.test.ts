import { apiClient } from '@/api/api-client';

import { getErrorMessage, getErrorStatus } from './error-message';
import { configureApiClient, onRequestFailed, onUnauthorized } from './http-client';

const seen: unknown[] = [];
const answer = (status: number, data: unknown) => ({ message: 'transport', response: { status, data } });

async function failWith(failure: object) {
  seen.length = 0;
  apiClient.defaults.adapter = () => Promise.reject(failure);
  return apiClient.get('/things').catch((error) => error);
}

beforeAll(() => {
  configureApiClient('https://one.example');
  configureApiClient('https://two.example');
  onUnauthorized(() => seen.push('unauthorized'));
  onRequestFailed((failure) => seen.push(failure));
});

test.each([
  ['a lost session', answer(401, { message: 'Who?' }), 'Who?', 401, ['unauthorized']],
  [
    'a share that wants its password',
    answer(401, { message: 'Password', code: 'unauthorized_share' }),
    'Password',
    401,
    [],
  ],
  ['a missing thing', answer(404, { message: 'Gone', code: 'not_found' }), 'Gone', 404, []],
  ['a proxy in trouble', answer(502, '<html>'), 'Something went wrong', 502, [{ status: 502 }]],
  ['no network', { message: 'Network Error' }, 'Network Error', 0, []],
  ['a fault of our own', { message: 'Unexpected token' }, 'Unexpected token', 500, [{ status: 500 }]],
])('%s reaches the caller as one kind of error, and each listener once', async (_, failure, message, status, heard) => {
  const error = await failWith(failure);
  expect([getErrorMessage(error), getErrorStatus(error), seen]).toEqual([message, status, heard]);
});

test.each([
  ['get', '', 'is refused'],
  ['post', '', null],
  ['post', '{"id":"app', 'is refused'],
  ['post', '{"id":"app1"}', { id: 'app1' }],
  ['get', 'text', 'text'],
] as const)('the answer to a %s: %j arrives as %j', async (method, data, expected) => {
  apiClient.defaults.adapter = async (config) => ({ data, status: 200, statusText: '', headers: {}, config });
  const arrives = apiClient[method]('/things').then(
    (response) => response.data,
    (error) => getErrorStatus(error) === 0 && 'is refused',
  );
  expect(await arrives).toEqual(expected);
});
