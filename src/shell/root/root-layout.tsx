import { QueryClientProvider } from '@tanstack/react-query';
import { ErrorBoundary, type ErrorBoundaryProps } from 'expo-router';
import * as SplashScreen from 'expo-splash-screen';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { KeyboardProvider } from '@/device/keyboard';
import { CompletionBanner } from '@/home/completion/completion-banner';
import { PushProvider } from '@/home/push/push-provider';
import { Later } from '@/ui/later';

import { initI18n } from '../i18n/i18n';
import { NetworkStatus } from '../network/network-status';
import { queryClient } from '../query-client';
import { startQueryPersister } from '../query-persister';
import { RootNavigator } from './root-navigator';
import { restoreSession } from '../session/bootstrap-session';
import { SessionProvider } from '../session/session-provider';
import { AnalyticsBridge } from '../telemetry/analytics-bridge';
import { AnalyticsProvider } from '../telemetry/analytics-provider';
import { initCrashReports, wrapRoot } from '../telemetry/crash-reports';

// With what is stored on the device, the first frame is the home already.
initI18n();
restoreSession();
startQueryPersister();
initCrashReports();
void SplashScreen.preventAutoHideAsync();

/** The router's own page, which is loaded when it is needed. */
export const FailedScreen = (props: ErrorBoundaryProps) => <ErrorBoundary {...props} />;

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
                <Later>
                  {() => (
                    <>
                      <NetworkStatus />
                      <CompletionBanner />
                    </>
                  )}
                </Later>
              </AnalyticsProvider>
            </PushProvider>
          </SessionProvider>
        </QueryClientProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
});
