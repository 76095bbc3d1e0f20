import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

export interface WebPageProps {
  /** An address or the page's own HTML; `base` is where such HTML claims to come from. */
  source: { uri: string } | { html: string; base?: string };
  onLoad?: () => void;
  /** From 0 to 1. */
  onProgress?: (loaded: number) => void;
  style?: StyleProp<ViewStyle>;
}

/** A web page inside a screen. */
export const WebPage = ({ source, onLoad, onProgress, style }: WebPageProps) => (
  <WebView
    source={'uri' in source ? source : { html: source.html, baseUrl: source.base }}
    onLoadEnd={onLoad}
    onLoadProgress={({ nativeEvent }) => onProgress?.(nativeEvent.progress)}
    allowsFullscreenVideo
    style={style}
  />
);
