import { z } from 'zod';

import { realtimeTranscriptionModelSchema } from '../ai/realtime-transcription';
import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { UPLOAD_TIMEOUT_MS } from '../upload-time';

export const REALTIME_TRANSCRIPTION_AUDIO = '/chat/realtime-transcription/audio';

export const recordedAudioTranscriptionVoSchema = z.object({
  transcript: z.string(),
  model: realtimeTranscriptionModelSchema,
});
export type IRecordedAudioTranscriptionVo = z.infer<typeof recordedAudioTranscriptionVoSchema>;

/** The codes of failed transcriptions. The code stands in the data of the error. */
export const realtimeTranscriptionErrorCodeSchema = z.enum([
  'missing_server_key',
  'unauthenticated',
  'rate_limited',
  'upstream_auth_failed',
  'upstream_realtime_unavailable',
  'upstream_bad_request',
  'unknown',
]);
export type IRealtimeTranscriptionErrorCode = z.infer<typeof realtimeTranscriptionErrorCodeSchema>;

export const recordedAudioTranscriptionRoute = registerRoute({
  method: 'post',
  path: REALTIME_TRANSCRIPTION_AUDIO,
  description: 'Transcribe a recorded audio clip for the authenticated user',
  request: {
    body: {
      content: {
        'multipart/form-data': { schema: z.object({ file: z.any().meta({ description: 'Recorded audio file' }) }) },
      },
    },
  },
  responses: { 200: jsonResponse('The recognised text', recordedAudioTranscriptionVoSchema) },
  tags: ['chat'],
});

const EXTENSIONS = new Map([
  ['audio/mp4', 'mp4'],
  ['audio/ogg', 'ogg'],
  ['audio/webm', 'webm'],
  ['audio/wav', 'wav'],
  ['audio/x-wav', 'wav'],
]);

function nameOf(clip: Blob & { name?: string }): string {
  const [mediaType] = clip.type.split(';');
  return clip.name || `voice-input.${EXTENSIONS.get(mediaType.trim().toLowerCase()) ?? 'webm'}`;
}

export async function transcribeRecordedAudio(clip: Blob, { signal }: { signal?: AbortSignal } = {}) {
  const form = new FormData();
  form.append('file', clip, nameOf(clip));
  return apiClient.post<IRecordedAudioTranscriptionVo>(REALTIME_TRANSCRIPTION_AUDIO, form, {
    headers: { 'Content-Type': 'multipart/form-data' },
    signal,
    timeout: UPLOAD_TIMEOUT_MS,
  });
}
