import { z } from 'zod';

export const realtimeTranscriptionModelSchema = z.enum([
  'gpt-transcribe',
  'gpt-4o-mini-transcribe',
  'gpt-4o-transcribe',
  'whisper-1',
  'gpt-realtime-whisper',
]);
export type RealtimeTranscriptionModel = z.infer<typeof realtimeTranscriptionModelSchema>;

export const DEFAULT_REALTIME_TRANSCRIPTION_MODEL: RealtimeTranscriptionModel = 'gpt-transcribe';
export const DEFAULT_REALTIME_TRANSCRIPTION_MAX_SESSION_DURATION_SEC = 120;
export const DEFAULT_REALTIME_TRANSCRIPTION_SESSION_CREATE_LIMIT_PER_MINUTE = 6;
export const DEFAULT_OPENAI_TRANSCRIPTION_API_BASE_URL = 'https://api.openai.com/v1';
export const DEFAULT_OPENAI_REALTIME_API_BASE_URL = DEFAULT_OPENAI_TRANSCRIPTION_API_BASE_URL;

/** How an instance turns speech into text. */
export const realtimeTranscriptionConfigSchema = z.object({
  enabled: z.boolean().optional(),
  provider: z.literal('openai').default('openai'),
  apiKey: z.string().nullish(),
  endpoint: z
    .url()
    .nullish()
    .meta({ description: 'The address of the service, with or without the path of one of its endpoints' }),
  model: realtimeTranscriptionModelSchema.default(DEFAULT_REALTIME_TRANSCRIPTION_MODEL),
  status: z.enum(['untested', 'verified', 'error']).optional().meta({ description: 'How the last test went' }),
  testedAt: z.string().optional(),
  maxSessionDurationSec: z.number().min(10).max(600).optional(),
  sessionCreateLimitPerMinute: z.number().min(1).max(60).optional(),
});

/**
 * The model that is used for a stored choice. The models in the list of the schema are no longer used: the default
 * takes their place.
 */
export function resolveRealtimeTranscriptionModel(model?: string): string {
  const isReplaced = realtimeTranscriptionModelSchema.options.some((option) => option === model);
  return model && !isReplaced ? model : DEFAULT_REALTIME_TRANSCRIPTION_MODEL;
}

/** The address of the service. The configured address may be that of a single endpoint. */
const getServiceRoot = (baseUrl: string) =>
  baseUrl
    .trim()
    .replace(/\/+$/, '')
    .replace(/\/realtime(\/calls|\/client_secrets)?$/, '');

export function resolveOpenAIRealtimeEndpoints(baseUrl?: string | null) {
  const realtime = `${getServiceRoot(baseUrl || DEFAULT_OPENAI_REALTIME_API_BASE_URL)}/realtime`;
  return { clientSecretsUrl: `${realtime}/client_secrets`, callsUrl: `${realtime}/calls` };
}

export function resolveOpenAITranscriptionEndpoint(baseUrl?: string | null): string {
  const root = getServiceRoot(baseUrl || DEFAULT_OPENAI_TRANSCRIPTION_API_BASE_URL);
  return `${root.replace(/\/audio(\/transcriptions)?$/, '')}/audio/transcriptions`;
}
