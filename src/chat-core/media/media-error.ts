import type { IMediaTaskError } from '@/api/ai-generation/media-task';

import type { MediaPhrase, MediaPhraseKey } from './media-phrase';

const CODE_PHRASES = new Map<string, MediaPhraseKey>([
  ['request_timeout', 'errorTimeout'],
  ['MEDIA_SANDBOX_UNAVAILABLE', 'errorSandbox'],
  ['MEDIA_REFERENCE_INVALID', 'errorReference'],
  ['INTERRUPTED', 'errorInterrupted'],
]);

const STAGE_PHRASES: Partial<Record<IMediaTaskError['stage'], MediaPhraseKey>> = {
  admission: 'errorQueue',
  delivery: 'errorDelivery',
  recovery: 'errorUnconfirmed',
};

/** Why one image failed. */
export function mediaErrorPhrase({ localization, code = '', stage, retryable }: IMediaTaskError): MediaPhrase {
  if (localization) return { localization };
  const known = CODE_PHRASES.get(code) ?? STAGE_PHRASES[stage];
  return { key: known ?? (retryable ? 'errorTransient' : 'errorGeneration') };
}

/** Why the call failed before there was a task; its text may begin with a code in brackets. */
export function mediaToolErrorPhrase(errorText: string): MediaPhraseKey {
  if (errorText.startsWith('Validation failed for tool')) return 'errorInvalidCall';
  const [, code = ''] = /^\[([A-Z_]+)\]/.exec(errorText) ?? [];
  return CODE_PHRASES.get(code) ?? 'errorService';
}
