import { createElement, useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isOnServerOf } from '@/foundation/helper/webAddresses';
import { openLink } from '@/platform/links';
import { useLatest } from '../useLatest';
import type { PageFrameProps } from './PageFrame';
import { type FramedContent, useFramedPage } from './useFramedPage';

/** Keeps pages away from the app's data. A page from another server may use its own origin. */
const sandboxOf = ({ content }: FramedContent): string =>
  'src' in content ? 'allow-scripts allow-forms allow-popups allow-same-origin' : 'allow-scripts allow-forms';

/** The page itself, without controls. */
export const PageFrame = (props: PageFrameProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const { shown, reload, goBack, open } = useFramedPage(props);
  useImperativeHandle(props.ref, () => ({ reload, goBack }));

  const hear = useLatest(({ source, data }: MessageEvent) => {
    if (!shown || source !== frame.current?.contentWindow || data?.key !== shown.key) return;
    if (typeof data.text === 'string') {
      if (shown.isHeard) props.onMessage?.(data.text);
    } else if (isOnServerOf(data.link, props.address)) {
      open(data.link);
    } else {
      openLink(data.link);
    }
  });
  useEffect(() => {
    window.addEventListener('message', hear);
    return () => window.removeEventListener('message', hear);
  }, [hear]);

  const loaded = useRef('');
  const noteLoaded = (key: string) => {
    // A second load of the same frame means that the page navigated by itself, to an unknown address.
    if (loaded.current === key) props.onAddress?.('');
    loaded.current = key;
    props.onProgress(1);
    props.onEnd();
  };

  return (
    <View style={styles.frame}>
      {shown &&
        createElement('iframe', {
          ...shown.content,
          key: shown.key,
          ref: frame,
          title: 'page',
          sandbox: sandboxOf(shown),
          style: { border: 0, flex: 1 },
          onLoad: () => noteLoaded(shown.key),
        })}
    </View>
  );
};

const styles = StyleSheet.create({ frame: { flex: 1 } });
