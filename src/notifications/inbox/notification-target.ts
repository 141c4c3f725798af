import { resolveServerPath } from '@/shell/server-url';

type NotificationTarget = { kind: 'route'; path: string } | { kind: 'external'; url: string };

/** Where a notification's link leads: into the client, to another site, or nowhere. */
export function notificationTarget(url?: string | null, serverUrl?: string): NotificationTarget | undefined {
  if (!url) return undefined;
  const path = serverUrl && resolveServerPath(url, serverUrl);
  if (path) return { kind: 'route', path };
  return /^https?:\/\//i.test(url) ? { kind: 'external', url } : undefined;
}
