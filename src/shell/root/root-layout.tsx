import { PersistQueryClientProvider } from '@tanstack/react-query-persist-client';
import * as SplashScreen from 'expo-splash-screen';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { KeyboardProvider } from '@/device/keyboard';
import { CompletionBanner } from '@/home/completion/completion-banner';
import { PushProvider } from '@/home/push/push-provider';
import { Later } from '@/ui/later';

import { hydrateDrafts } from '../drafts';
import { initI18n } from '../i18n/i18n';
import { NetworkStatus } from '../network/network-status';
import { queryClient } from '../query-client';
import { persistOptions } from '../query-persister';
import { RootNavigator } from './root-navigator';
import { SessionProvider } from '../session/session-provider';
import { AnalyticsBridge } from '../telemetry/analytics-bridge';
import { AnalyticsProvider } from '../telemetry/analytics-provider';
import { initCrashReports, wrapRoot } from '../telemetry/crash-reports';

// Opens the device's store, which answers while the first screen is being made.
void hydrateDrafts();
initI18n();
initCrashReports();
void SplashScreen.preventAutoHideAsync();

/** What every screen stands in. */
export const RootLayout = wrapRoot(function RootLayout() {
  return (
    <GestureHandlerRootView style={{ flex: 1 }}>
      <KeyboardProvider>
        <PersistQueryClientProvider client={queryClient} persistOptions={persistOptions}>
          <SessionProvider>
            <PushProvider>
              <AnalyticsProvider>
                <AnalyticsBridge />
                <RootNavigator />
                <Later>
                  <NetworkStatus />
                  <CompletionBanner />
                </Later>
              </AnalyticsProvider>
            </PushProvider>
          </SessionProvider>
        </PersistQueryClientProvider>
      </KeyboardProvider>
    </GestureHandlerRootView>
  );
});
