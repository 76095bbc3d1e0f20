import { createElement, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { report } from '@/foundation/report';
import { openLink } from '@/platform/links';

import { isForeign } from '../isForeign';
import { useLatest } from '../useLatest';
import { framedPage } from './framedPage';
import { isFromOffice, pageName } from './fromOffice';
import { loadPage } from './loadPage';
import type { PageFrameProps } from './PageFrame';

interface Shown {
  readonly key: string;
  readonly isHeard: boolean;
  readonly content: { readonly srcDoc: string } | { readonly src: string };
}

const newKey = (): string => crypto.getRandomValues(new Uint32Array(4)).join('-');

const originOf = (address: string): string => new URL(address, window.location.href).origin;

/** Keeps a page of another address what it is there, and any page out of the app's own data. */
const sandboxOf = ({ content }: Shown): string =>
  'src' in content ? 'allow-scripts allow-forms allow-popups allow-same-origin' : 'allow-scripts allow-forms';

/** The page itself, without anything around it. */
export const PageFrame = ({ ref, address, onEnd, ...page }: PageFrameProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const visited = useRef<string[]>([]);
  const asked = useRef(0);
  const [shown, setShown] = useState<Shown>();
  const isWatched = Boolean(page.onData || page.onMessage);

  const load = useLatest(async () => {
    const next = visited.current.at(-1) ?? address;
    asked.current += 1;
    const turn = asked.current;
    const key = newKey();
    page.onStart();
    page.onHistory?.(visited.current.length > 1);
    if (!isWatched && isForeign(next)) {
      page.onAddress?.(next);
      setShown({ key, isHeard: false, content: { src: next } });
      return;
    }
    try {
      const found = await loadPage(next);
      if (turn !== asked.current) return;
      const isWanted = pageName(found.address) === page.watchedPage && isFromOffice(found.address);
      const { html, texts } = framedPage(
        found.markup,
        found.address,
        key,
        isWanted ? (page.elements ?? []) : [],
      );
      page.onAddress?.(found.address);
      setShown({ key, isHeard: isFromOffice(found.address), content: { srcDoc: html } });
      for (const [element, text] of texts) page.onData?.(element, text);
    } catch (error) {
      if (turn !== asked.current) return;
      report(error, 'opening a page of the back office');
      page.onError();
    }
  });

  useEffect(() => {
    visited.current = [address];
    load();
    return () => {
      asked.current += 1;
    };
  }, [address, load]);

  useImperativeHandle(ref, () => ({
    reload: () => load(),
    goBack: () => {
      if (visited.current.length > 1) visited.current.pop();
      load();
    },
  }));

  const hear = useLatest(({ source, data }: MessageEvent) => {
    if (!shown || source !== frame.current?.contentWindow || data?.key !== shown.key) return;
    if (typeof data.text === 'string') {
      if (shown.isHeard) page.onMessage?.(data.text);
    } else if (originOf(data.link) === originOf(visited.current.at(-1) ?? address)) {
      visited.current.push(data.link);
      load();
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
    // A page that went on by itself: nobody knows where to.
    if (loaded.current === key) page.onAddress?.('');
    loaded.current = key;
    page.onProgress(1);
    onEnd();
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
