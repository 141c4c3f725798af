import type { ReactNode } from 'react';

import { dropPushToken, receiveQuietly, removeAllNotifications } from '@/device/notifications';
import { onAccountGone } from '@/shell/session/account-data';
import { useSessionStore } from '@/shell/session/session-store';

import { useDeviceClaim } from './use-device-claim';
import { usePresenceReports } from './use-presence-reports';
import { usePushPriming } from './use-push-priming';

// While the app is in front, its own banner tells the same news.
receiveQuietly();
onAccountGone(removeAllNotifications);
onAccountGone(dropPushToken);

/** Keeps the server informed of where to send the user's notifications, and when to spare them. */
export function PushProvider({ children }: { children: ReactNode }) {
  const signedIn = useSessionStore((state) => state.status === 'signedIn');
  const userId = useSessionStore((state) => state.user?.id);

  useDeviceClaim(signedIn ? userId : undefined);
  usePresenceReports(signedIn);
  usePushPriming(signedIn);

  return children;
}
