import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export interface WebPageProps {
  /** An address or the page's own HTML; `base` is where such HTML claims to come from. */
  source: { uri: string } | { html: string; base?: string };
  onLoad?: () => void;
  /** From 0 to 1. */
  onProgress?: (loaded: number) => void;
  /** What a page posts, and whose page it is: any page can be reached, so look at the origin first. */
  onMessage?: (text: string, origin: string) => void;
  /** Hears of each page that is opened. Browsers tell only of those at the app's own address. */
  onNavigate?: (address: string) => void;
  /** The page could not be loaded. Browsers show that themselves and tell nobody. */
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A web page inside a screen. For the back office's own pages there is `OfficePage`. */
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
