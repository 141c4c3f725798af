import { apiClient } from '../api-client';
import { transcribeRecordedAudio } from './transcribe-recorded-audio';

test.each([
  ['a media type with parameters', new Blob([], { type: 'audio/ogg; codecs=opus' }), 'voice-input.ogg'],
  ['an unknown media type', new Blob([], { type: 'audio/aac' }), 'voice-input.webm'],
  ['a file with a name', new File([], 'memo.m4a', { type: 'audio/wav' }), 'memo.m4a'],
  ['a file without one', new File([], '', { type: 'audio/x-wav' }), 'voice-input.wav'],
])('a clip is named after its type, unless it has a name: %s', async (_, clip, name) => {
  let form: FormData | undefined;
  apiClient.defaults.adapter = async (config) => {
    form = config.data;
    return { data: {}, status: 200, statusText: 'OK', headers: {}, config };
  };
  await transcribeRecordedAudio(clip);
  expect((form?.get('file') as File).name).toBe(name);
});
