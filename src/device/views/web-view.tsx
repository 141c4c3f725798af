import { requireNativeView } from 'expo';
import { View, type ViewProps } from 'react-native';
import { WebView as SystemWebView } from 'react-native-webview';

interface IWebViewProps {
  url: string;
  userAgent?: string;
  /** Hears the address each time that a page has come to rest; another site may hide its own. */
  onSettled: (url: string) => void;
  onFailed: () => void;
}

/** Pages would get the camera as soon as the user has allowed it to the app. */
const PageGuard = requireNativeView<ViewProps>('PageGuard');

/** A web page inside the app. Its cookies are those of the client's own requests. */
export const WebView = ({ url, userAgent, onSettled, onFailed }: IWebViewProps) => (
  <View style={{ flex: 1 }}>
    <SystemWebView
      source={{ uri: url }}
      userAgent={userAgent}
      sharedCookiesEnabled
      thirdPartyCookiesEnabled
      originWhitelist={['*']}
      setSupportMultipleWindows={false}
      onNavigationStateChange={(state) => !state.loading && onSettled(state.url)}
      onError={onFailed}
      // The system ends a page that takes too much memory, and leaves nothing of it.
      onRenderProcessGone={onFailed}
    />
    <PageGuard style={{ position: 'absolute', width: 1, height: 1 }} />
  </View>
);
