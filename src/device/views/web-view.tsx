import { WebView as SystemWebView } from 'react-native-webview';

interface IWebViewProps {
  url: string;
  userAgent?: string;
  /** Hears the address each time that a page has come to rest; another site may hide its own. */
  onSettled: (url: string) => void;
  onFailed: () => void;
}

/** A web page inside the app. Its cookies are those of the client's own requests. */
export const WebView = ({ url, userAgent, onSettled, onFailed }: IWebViewProps) => (
  <SystemWebView
    source={{ uri: url }}
    userAgent={userAgent}
    sharedCookiesEnabled
    thirdPartyCookiesEnabled
    originWhitelist={['*']}
    setSupportMultipleWindows={false}
    onNavigationStateChange={(state) => !state.loading && onSettled(state.url)}
    onError={onFailed}
  />
);
