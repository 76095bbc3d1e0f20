import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { isFromOffice } from './fromOffice';
import { languageHeader } from './languageHeader';
import { readElement, readingScript } from './readingScript';

export interface PageControls {
  /** Reloads the current page. */
  readonly reload: () => void;
  readonly goBack: () => void;
}

export interface WatchedPage {
  /** File name of the page that passes data to the app. The user may reach it through links. */
  watchedPage?: string;
  /** Ids of the elements that contain the data. */
  elements?: readonly string[];
  /** Called with the text of an element, and again when it changes. */
  onData?: (element: string, text: string) => void;
  /** Called with messages that pages of the back office post themselves. */
  onMessage?: (text: string) => void;
  /** Called when a page opens or is reloaded. */
  onAddress?: (address: string) => void;
  /** Called with whether there is a page to go back to. */
  onHistory?: (canGoBack: boolean) => void;
}

export interface PageFrameProps extends WatchedPage {
  ref?: Ref<PageControls>;
  address: string;
  onStart: () => void;
  /** From 0 to 1. */
  onProgress: (loaded: number) => void;
  onEnd: () => void;
  onError: () => void;
}

/** The page itself, without controls. */
export const PageFrame = ({
  ref,
  address,
  watchedPage,
  elements,
  onData,
  onMessage,
  onAddress,
  onHistory,
  onStart,
  onProgress,
  onEnd,
  onError,
}: PageFrameProps) => {
  const view = useRef<WebView>(null);
  const last = useRef('');
  useImperativeHandle(ref, () => ({
    reload: () => view.current?.reload(),
    goBack: () => view.current?.goBack(),
  }));

  const hear = (text: string) => {
    const read = readElement(text);
    if (read) onData?.(read.readElement, read.text);
    else onMessage?.(text);
  };

  return (
    <WebView
      ref={view}
      source={{ uri: address, headers: languageHeader() }}
      injectedJavaScript={watchedPage && elements && readingScript(watchedPage, elements)}
      // The user can follow links to any site, so only messages from the back office are accepted.
      onMessage={({ nativeEvent }) => isFromOffice(nativeEvent.url) && hear(nativeEvent.data)}
      onNavigationStateChange={({ url, loading, canGoBack }) => {
        // This event is also sent when loading ends, after the page has passed its data. Only changes count
        // then.
        if (loading || url !== last.current) onAddress?.(url);
        last.current = url;
        onHistory?.(canGoBack);
      }}
      onLoadStart={onStart}
      onLoadProgress={({ nativeEvent }) => onProgress(nativeEvent.progress)}
      onLoadEnd={onEnd}
      onError={onError}
      onHttpError={onError}
      renderError={() => <></>}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
    />
  );
};
