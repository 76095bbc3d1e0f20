import { type Ref, useImperativeHandle, useRef } from 'react';
import { WebView } from 'react-native-webview';
import { isFromOffice } from './fromOffice';
import { readersLanguage } from './readersLanguage';
import { readElement, readingScript } from './readingScript';

export interface PageControls {
  /** Loads the page again that is shown now. */
  readonly reload: () => void;
  /** To the page before. */
  readonly goBack: () => void;
}

export interface WatchedPage {
  /** The page that hands data to the app, by its file's name; it may be reached by links. */
  watchedPage?: string;
  /** The ids of the elements that hold it. */
  elements?: readonly string[];
  /** Gets the text of such an element, again whenever it changes. */
  onData?: (element: string, text: string) => void;
  /** Gets what pages of the back office post by themselves. */
  onMessage?: (text: string) => void;
  /** Hears of each page that is opened, also of one that is loaded again. */
  onAddress?: (address: string) => void;
  /** Whether there is a page to go back to. */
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

/** The page itself, without anything around it. */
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
      source={{ uri: address, headers: readersLanguage() }}
      injectedJavaScript={watchedPage && elements && readingScript(watchedPage, elements)}
      // Any page can be reached from one of the office: only the office's own are listened to.
      onMessage={({ nativeEvent }) => isFromOffice(nativeEvent.url) && hear(nativeEvent.data)}
      onNavigationStateChange={({ url, loading, canGoBack }) => {
        // It reports the end of loading too, after the page has handed over its data.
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
