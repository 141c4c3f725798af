import { apiClient } from '../api-client';
import { aiGenerateStream } from './ai-generate-stream';

test.each([
  ['https://one.example/api', 'https://one.example/api/bse1/ai/generate-stream'],
  ['/api', '/api/bse1/ai/generate-stream'],
])('with the API at %s it streams from %s', async (baseURL, url) => {
  apiClient.defaults.baseURL = baseURL;
  const fetch = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  await aiGenerateStream('bse1', { prompt: 'Hello' });
  expect(fetch).toHaveBeenCalledWith(url, expect.objectContaining({ method: 'POST', body: '{"prompt":"Hello"}' }));
  fetch.mockRestore();
});

test('without a server it says what is missing', async () => {
  apiClient.defaults.baseURL = '/api';
  await expect(aiGenerateStream('bse1', { prompt: 'Hello' })).rejects.toThrow('call configApi');
});
