import type { ILocalization } from '@/core/localization';

/** Names a text of the message catalogue. */
export type MediaPhraseKey =
  | 'writingItem'
  | 'generating'
  | 'generatingWithModel'
  | 'progressStart'
  | 'progressPartial'
  | 'progressFailed'
  | 'progressRetrying'
  | 'doneAll'
  | 'doneWithModel'
  | 'partialFailedDetail'
  | 'failed'
  | 'failedWithModel'
  | 'failedAll'
  | 'cancelled'
  | 'cancelledDetail'
  | 'cancelledNone'
  | 'errorInvalidCall'
  | 'errorService'
  | 'errorTimeout'
  | 'errorSandbox'
  | 'errorReference'
  | 'errorInterrupted'
  | 'errorQueue'
  | 'errorDelivery'
  | 'errorUnconfirmed'
  | 'errorTransient'
  | 'errorGeneration';

/** What to say about images, in the client's own words or in the server's. */
export type MediaPhrase =
  | { key: MediaPhraseKey; params?: { count?: number; model?: string; left?: number; name?: string } }
  | { localization: ILocalization };
