import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export interface WebPageProps {
  /** A URL or HTML. `base` is the URL that such HTML is loaded under. */
  source: { uri: string } | { html: string; base?: string };
  onLoad?: () => void;
  /** From 0 to 1. */
  onProgress?: (loaded: number) => void;
  /** Receives messages from any page the user can reach: check the origin before using them. */
  onMessage?: (text: string, origin: string) => void;
  /** Called when a page opens. In browsers only for pages on the app's own origin. */
  onNavigate?: (address: string) => void;
  /** Called when the page can't be loaded. Browsers don't report this and show their own error page. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Shows a web page. For pages of the back office use `OfficePage`. */
export const WebPage = ({
  source,
  onLoad,
  onProgress,
  onMessage,
  onNavigate,
  onError,
  style,
}: WebPageProps) => (
  <WebView
    source={'uri' in source ? source : { html: source.html, baseUrl: source.base }}
    onLoadEnd={onLoad}
    onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
    onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, new URL(nativeEvent.url).origin)}
    onNavigationStateChange={({ url, loading }) => loading && onNavigate?.(url)}
    onError={onError}
    allowsFullscreenVideo
    style={style}
  />
);
