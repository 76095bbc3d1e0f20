/*
 * Decides what the browser's iframe shows and keeps the history that the frame itself can't offer.
 * Each load takes the last visited address, then either hands its URL to the iframe or fetches the
 * page and prepares its markup. A turn counter is shared by loads and cleanup, so that an answer
 * overtaken by a newer load is dropped.
 */
import { useEffect, useRef, useState } from 'react';
import { report } from '@/platform/report';
import { isForeign } from '../isForeign';
import { useLatest } from '../useLatest';
import { framedPage } from './framedPage';
import { isFromOffice, pageName } from './fromOffice';
import { loadPage } from './loadPage';
import type { PageFrameProps } from './PageFrame';

export interface FramedContent {
  /** Changes with each load and is part of each message from the page. */
  readonly key: string;
  /**
   * Whether posted messages are passed on; true just for fetched pages whose final address is in
   * the back office.
   */
  readonly isHeard: boolean;
  /** Other servers' pages that pass no data are loaded by the browser itself. */
  readonly content: { readonly srcDoc: string } | { readonly src: string };
}

/**
 * Joins four random 32-bit numbers with dashes, in the form "17-4-902-33".
 */
const newKey = (): string => crypto.getRandomValues(new Uint32Array(4)).join('-');

/** The page that a browser frame shows, with its history. */
export const useFramedPage = (page: PageFrameProps) => {
  const { address, watchedPage, elements = [] } = page;
  const visited = useRef<string[]>([]);
  // Raised by each load and by the cleanup. A load whose number no longer matches is out of date.
  const turn = useRef(0);
  const [shown, setShown] = useState<FramedContent>();

  const read = async (next: string, key: string): Promise<FramedContent | undefined> => {
    const began = turn.current;
    const found = await loadPage(next);
    if (began !== turn.current) return undefined;
    const isHeard = isFromOffice(found.address);
    const isWatched = isHeard && pageName(found.address) === watchedPage;
    const { html, texts } = framedPage(found.markup, found.address, key, isWatched ? elements : []);
    // The address must be reported before the texts: `usePageData` empties its data on a new
    // address and would otherwise lose them.
    page.onAddress?.(found.address);
    for (const [element, text] of texts) page.onData?.(element, text);
    return { key, isHeard, content: { srcDoc: html } };
  };

  const load = useLatest(async () => {
    const next = visited.current.at(-1) ?? address;
    turn.current += 1;
    const began = turn.current;
    const key = newKey();
    page.onStart();
    page.onHistory?.(visited.current.length > 1);
    if (!page.onData && !page.onMessage && isForeign(next)) {
      // Nothing is fetched here, so the requested address is reported, without any redirect. The
      // end of loading comes later, from the iframe's load event.
      page.onAddress?.(next);
      setShown({ key, isHeard: false, content: { src: next } });
      return;
    }
    try {
      const loaded = await read(next, key);
      if (loaded) setShown(loaded);
    } catch (error) {
      // A failure of an overtaken load must not cover the page that replaced it.
      if (began !== turn.current) return;
      report(error, 'opening a page of the back office');
      page.onError();
    }
  });

  useEffect(() => {
    // A new address from the parent starts a new history.
    visited.current = [address];
    load();
    return () => {
      turn.current += 1;
    };
  }, [address, load]);

  return {
    shown,
    reload: load,
    goBack: () => {
      // The first entry is never removed, so going back from it loads the same page again.
      if (visited.current.length > 1) visited.current.pop();
      load();
    },
    open: (next: string) => {
      visited.current.push(next);
      load();
    },
  };
};
