import { peek } from '@/device/files/peek';

/** A missing file is gone for good; an unreadable one may still be downloaded. */
export type LoadFailure = 'missing' | 'unreadable';

export const failureOfStatus = (status?: number): LoadFailure => (status === 404 ? 'missing' : 'unreadable');

/** Finds out why an image or a film did not load, since the views that show them don't tell. */
export const probeFailure = (url: string): Promise<LoadFailure> =>
  peek(url, ({ status }) => failureOfStatus(status)).catch(() => 'unreadable' as const);
