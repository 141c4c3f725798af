import { usePathname } from 'expo-router';
import { useEffect, useRef } from 'react';

import { onRequestFailed } from '../http-client';
import { addScreenBreadcrumb, setCrashReportUser } from './crash-reports';
import { requestFailureProps } from './request-failure';
import { screenNameFor, templatePath } from './screen-name';
import { syncIdentity } from './sync-identity';
import { getAnalyticsClient, NOOP_CLIENT, track } from './track';
import { useSessionStore } from '../session/session-store';

/** Tells analytics and crash reports who is signed in and which screen is open. */
export function AnalyticsBridge() {
  const user = useSessionStore((state) => state.user);
  const serverUrl = useSessionStore((state) => state.serverUrl);
  const pathname = usePathname();
  const lastUserId = useRef<string>(undefined);

  useEffect(() => {
    const change = syncIdentity(getAnalyticsClient() ?? NOOP_CLIENT, { user, serverUrl }, lastUserId.current);
    if (change !== 'unchanged') setCrashReportUser(user?.id);
    lastUserId.current = user?.id;
  }, [user, serverUrl]);

  useEffect(() => {
    if (!pathname) return;
    const name = screenNameFor(pathname);
    const path = templatePath(pathname);
    getAnalyticsClient()?.screen(name, { path });
    addScreenBreadcrumb(name, path);
  }, [pathname]);

  useEffect(
    () =>
      onRequestFailed((failure) => {
        // A failure without a status means that the client has cancelled the call, for example because a newer read has
        // replaced it.
        if (failure.status) track('api_request_failed', requestFailureProps(failure));
      }),
    [],
  );

  return null;
}
