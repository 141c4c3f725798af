import type { IMediaTaskVo } from '@/api/ai-generation/media-task';

import type { MediaPhrase, MediaPhraseKey } from './media-phrase';

/** Two lines about the images of a call. */
export interface MediaCard {
  head: MediaPhrase;
  sub?: MediaPhrase;
  /** Shown in place of `sub`. */
  prompt?: string;
}

export interface MediaTaskSummary {
  count: number;
  done: number;
  failed: number;
  retrying: number;
  model?: string;
}

export function summarizeMediaTask({ items }: IMediaTaskVo): MediaTaskSummary {
  const isRetried = ({ status, attempt }: (typeof items)[number]) =>
    attempt > 1 && (status === 'generating' || status === 'delivering');
  return {
    count: items.length,
    done: items.filter(({ status }) => status === 'succeeded').length,
    failed: items.filter(({ status }) => status === 'failed').length,
    retrying: items.filter(isRetried).length,
    model: items.find(({ modelName }) => modelName)?.modelName,
  };
}

function describeProgress({ count, done, failed, retrying }: MediaTaskSummary): MediaPhrase {
  if (retrying) return { key: 'progressRetrying' };
  if (failed) return { key: 'progressFailed', params: { count: failed } };
  return done ? { key: 'progressPartial', params: { left: count - done } } : { key: 'progressStart' };
}

export function describeMediaTask(task: IMediaTaskVo): MediaCard | undefined {
  const summary = summarizeMediaTask(task);
  const { count, done, failed, model } = summary;
  const headline = (key: MediaPhraseKey, keyWithModel: MediaPhraseKey, images = count): MediaPhrase =>
    model ? { key: keyWithModel, params: { model, count: images } } : { key, params: { count: images } };
  switch (task.status) {
    case 'running':
      return { head: headline('generating', 'generatingWithModel'), sub: describeProgress(summary) };
    case 'succeeded':
      return { head: headline('doneAll', 'doneWithModel'), sub: { key: 'doneAll', params: { count } } };
    case 'partial_failure':
      return {
        head: headline('doneAll', 'doneWithModel', done),
        sub: { key: 'partialFailedDetail', params: { count: failed } },
      };
    case 'failed':
      return { head: headline('failed', 'failedWithModel'), sub: { key: 'failedAll', params: { count } } };
    case 'cancelled':
      return {
        head: { key: 'cancelled' },
        sub: done ? { key: 'cancelledDetail', params: { count: done } } : { key: 'cancelledNone' },
      };
  }
}
