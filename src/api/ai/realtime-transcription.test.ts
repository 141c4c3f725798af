import {
  DEFAULT_OPENAI_TRANSCRIPTION_API_BASE_URL as DEFAULT_API,
  resolveOpenAIRealtimeEndpoints,
  resolveOpenAITranscriptionEndpoint,
  resolveRealtimeTranscriptionModel,
} from './realtime-transcription';

const API = 'https://speech.example/v1';

test.each([
  [null, `${DEFAULT_API}/realtime`, `${DEFAULT_API}/audio/transcriptions`],
  [` ${API}// `, `${API}/realtime`, `${API}/audio/transcriptions`],
  [`${API}/realtime`, `${API}/realtime`, `${API}/audio/transcriptions`],
  [`${API}/realtime/client_secrets`, `${API}/realtime`, `${API}/audio/transcriptions`],
  [`${API}/audio/transcriptions`, `${API}/audio/transcriptions/realtime`, `${API}/audio/transcriptions`],
])('endpoints of "%s"', (address, realtime, recorded) => {
  const expected = { callsUrl: `${realtime}/calls`, clientSecretsUrl: `${realtime}/client_secrets` };
  expect(resolveOpenAIRealtimeEndpoints(address)).toEqual(expected);
  expect(resolveOpenAITranscriptionEndpoint(address)).toBe(recorded);
});

test.each([
  ['whisper-1', 'gpt-transcribe'],
  ['', 'gpt-transcribe'],
  ['our-own', 'our-own'],
])('the stored model "%s" means %s', (stored, used) => {
  expect(resolveRealtimeTranscriptionModel(stored)).toBe(used);
});
