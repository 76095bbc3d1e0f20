import { createElement, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isForeign } from './isForeign';
import { useLatest } from './useLatest';
import type { WebPageProps } from './WebPage';

/** Accessing the location of a page from another origin throws. */
const addressIn = (frame: HTMLIFrameElement): string | undefined => {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
};

/** Everything that a page in its own window can do, except replacing the app. */
const ALLOWED =
  'allow-scripts allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox';

/**
 * Pages on the app's own origin could read its data, so they get an opaque origin. With `onMessage` the page
 * keeps its origin, which identifies the sender.
 */
const sandboxOf = ({ source, onMessage }: WebPageProps): string =>
  onMessage || ('uri' in source && isForeign(source.uri)) ? `${ALLOWED} allow-same-origin` : ALLOWED;

/** Shows a web page. For pages of the back office use `OfficePage`. */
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
