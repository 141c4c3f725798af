import { apiClient } from '../api-client';
import { getChatGenerationStatus } from './get-chat-generation-status';
import { ChatHistoryScope, getChatHistory } from './get-chat-history';
import { getChatMessages } from './get-chat-messages';
import { getChatStarters } from './get-chat-starters';
import { getMessageMetadata } from './get-message-metadata';
import { warmupSendMessage } from './warm-up-send-message';

/** What follows the base's chat path, then the body. */
async function requestOf(call: () => Promise<unknown>) {
  let request;
  apiClient.defaults.adapter = async (config) => {
    request = apiClient.getUri(config).replace('/api/base/bse1/chat/', '') + (config.data ?? '');
    return { data: {}, status: 200, statusText: 'OK', headers: {}, config };
  };
  await call();
  return request;
}

test.each([
  [
    'no stream is named before one is known',
    () => getChatGenerationStatus('bse1', 'cht1', ''),
    'cht1/generation/status',
  ],
  [
    'the configuration of the caller wins over the stream',
    () => getChatGenerationStatus('bse1', 'cht1', 's1', { params: { own: 1 } }),
    'cht1/generation/status?own=1',
  ],
  [
    'the surface wins over the configuration of the caller',
    () => getChatStarters('bse1', { surface: 'app' }, { params: { own: 1 } }),
    'starters?surface=app',
  ],
  [
    'the type of the query wins over the argument',
    () => getChatHistory('bse1', 'routine', { type: 'general', scope: ChatHistoryScope.Base }),
    'history?type=general&scope=base',
  ],
  [
    'a flag is sent as text, and only when set',
    () => getMessageMetadata('bse1', 'cht1', 'cmm1', { debugTiming: false }),
    'cht1/messages/cmm1/metadata',
  ],
  ['a warm-up without a model has no body', () => warmupSendMessage('bse1', 'cht1', ''), 'cht1/warmup'],
  ['a warm-up names its model', () => warmupSendMessage('bse1', 'cht1', 'lg'), 'cht1/warmup{"model":"lg"}'],
])('%s', async (_, call, request) => {
  expect(await requestOf(call)).toBe(request);
});

test('a message whose parts are not a list has no parts, and does not affect other messages', async () => {
  const text = { type: 'text', text: 'Hi' };
  const messages = [{ parts: 'Hi' }, { parts: {} }, {}, { parts: [text, { type: 'text' }] }];
  apiClient.defaults.adapter = async (config) => ({
    data: JSON.stringify({ messages }),
    status: 200,
    statusText: 'OK',
    headers: {},
    config,
  });
  const { data } = await getChatMessages('bse1', 'cht1');
  expect(data.messages.map(({ parts }) => parts)).toEqual([[], [], [], [text]]);
});
