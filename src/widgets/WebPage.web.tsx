import { createElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isForeign } from './isForeign';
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
const ALLOWED =
  'allow-scripts allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox';

/**
 * A page of the app's own address could reach the app's data, so it gets an origin that nothing else has.
 * Those whose messages are listened to keep theirs: it tells who sends them.
 */
const sandboxOf = ({ source, onMessage }: WebPageProps): string =>
  onMessage || ('uri' in source && isForeign(source.uri)) ? `${ALLOWED} allow-same-origin` : ALLOWED;

/** A web page inside a screen. For the back office's own pages there is `OfficePage`. */
export const WebPage = (props: WebPageProps) => {
  const { source, onLoad, onProgress, onMessage, onNavigate, style } = props;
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
        sandbox: sandboxOf(props),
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
