import { QueryClientProvider } from '@tanstack/react-query';
import * as SplashScreen from 'expo-splash-screen';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { OldFiles } from '@/composer/attachments/old-files';
import { OpenPicker } from '@/composer/attachments/open-picker';
import { KeyboardProvider } from '@/device/keyboard/keyboard';
import { CompletionBanner } from '@/notifications/completion/completion-banner';
import { PushProvider } from '@/notifications/push/push-provider';
import { initI18n } from '@/shell/i18n/i18n';
import { queryClient } from '@/shell/queries/query-client';
import { startQueryPersister } from '@/shell/queries/query-persister';
import { restoreSession } from '@/shell/session/bootstrap-session';
import { SessionProvider } from '@/shell/session/session-provider';
import { SessionWatch } from '@/shell/session/session-watch';
import { AnalyticsBridge } from '@/shell/telemetry/analytics-bridge';
import { AnalyticsProvider } from '@/shell/telemetry/analytics-provider';
import { initCrashReports, wrapRoot } from '@/shell/telemetry/crash-reports';
import { WhenSettled } from '@/ui/when-settled';

import { NetworkStatus } from './network/network-status';
import { RootNavigator } from './root-navigator';

// All that the first frame needs is stored on the device, so that frame shows the home already.
initI18n();
restoreSession();
startQueryPersister();
// Native modules answer one after the other, and the reporter takes a while to start. The router first asks which link has
// opened the client, for which it waits 150 ms at most.
queueMicrotask(initCrashReports);
void SplashScreen.preventAutoHideAsync();

/** What every screen stands in. */
export const RootLayout = wrapRoot(function RootLayout() {
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <KeyboardProvider>
        <QueryClientProvider client={queryClient}>
          <SessionProvider>
            <PushProvider>
              <AnalyticsProvider>
                <AnalyticsBridge />
                <RootNavigator />
                <WhenSettled>
                  {() => (
                    <>
                      <SessionWatch />
                      <NetworkStatus />
                      <CompletionBanner />
                      <OldFiles />
                      <OpenPicker />
                    </>
                  )}
                </WhenSettled>
              </AnalyticsProvider>
            </PushProvider>
          </SessionProvider>
        </QueryClientProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
});
