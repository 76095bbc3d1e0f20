import { createElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLatest } from './useLatest';
import type { WebPageProps } from './WebPage';

/** Another site's page can't be looked into. */
const addressIn = (frame: HTMLIFrameElement): string | undefined => {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
};

/** It may do all that it does in a window of its own, but not take the app's place. */
const GUEST = 'allow-scripts allow-same-origin allow-forms allow-modals allow-popups';

/** A web page inside a screen. For the back office's own pages there is `OfficePage`. */
export const WebPage = ({ source, onLoad, onProgress, onMessage, onNavigate, style }: WebPageProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const hear = useLatest(({ source: sender, data, origin }: MessageEvent) => {
    if (sender === frame.current?.contentWindow && typeof data === 'string') onMessage?.(data, origin);
  });
  useEffect(() => {
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [hear]);

  return (
    <View style={[styles.frame, style]}>
      {createElement('iframe', {
        ref: frame,
        title: 'page',
        ...('uri' in source ? { src: source.uri } : { srcDoc: source.html }),
        ...(onMessage && { sandbox: GUEST }),
        allow: 'fullscreen; encrypted-media; picture-in-picture',
        referrerPolicy: 'strict-origin-when-cross-origin',
        style: { border: 0, flex: 1 },
        onLoad: () => {
          const address = frame.current && addressIn(frame.current);
          if (address) onNavigate?.(address);
          onProgress?.(1);
          onLoad?.();
        },
      })}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });
