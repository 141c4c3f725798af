import { peek } from '@/device/files/peek';

/** A missing file is gone for good; an unreadable one may still be downloaded. */
export type LoadFailure = 'missing' | 'unreadable';

export const failureOfStatus = (status?: number): LoadFailure => (status === 404 ? 'missing' : 'unreadable');

/** Why an image or a film did not load: their players don't say. */
export const probeFailure = (url: string): Promise<LoadFailure> =>
  peek(url, ({ status }) => failureOfStatus(status)).catch(() => 'unreadable' as const);
