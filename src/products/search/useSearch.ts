import { startTransition, useCallback, useRef, useState } from 'react';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { Product } from '@/storage/schema/tables';
import { nothing, type Paged } from './pagedProducts';

/** Each keystroke reads only enough rows to fill the screen. Scrolling loads more. */
const FIRST = 12;
const PAGE = 30;

export interface Results<Row = Product> {
  readonly rows: readonly Row[];
  /** Search words to highlight. */
  readonly words: readonly string[];
}

interface PagedResults<Row> extends Results<Row> {
  readonly found: Paged<Row>;
}

const NONE: PagedResults<never> = { found: nothing, rows: [], words: [] };

interface SearchSources<Row> {
  /** Resolves with undefined if the back office can't be reached; then `local` is used. */
  readonly online?: () => Promise<Paged<Row> | undefined>;
  readonly local: () => Paged<Row> | Promise<Paged<Row>>;
  readonly words?: readonly string[];
}

/** Runs searches and holds the results of the latest one. Replies to earlier searches are ignored. */
export const useSearch = <Row = Product>() => {
  const [results, setResults] = useState<PagedResults<Row>>(NONE);
  /** Only for online searches, as local ones take no noticeable time. */
  const [isWaiting, setIsWaiting] = useState(false);
  const [isOnline, setIsOnline] = useState(false);
  const last = useRef(0);

  /** Ignores the pending reply. */
  const cancel = useCallback(() => {
    last.current += 1;
    setIsWaiting(false);
  }, []);

  const clear = useCallback(() => {
    cancel();
    setResults(NONE);
  }, [cancel]);

  /** Shows the waiting state before an online search starts. */
  const expect = useCallback(() => {
    clear();
    setIsWaiting(true);
  }, [clear]);

  /** Returns the first rows when they are shown, or nothing if a later search has started. */
  const run = useCallback(
    async ({ online, local, words = [] }: SearchSources<Row>): Promise<readonly Row[] | undefined> => {
      last.current += 1;
      const turn = last.current;
      const isLate = () => turn !== last.current;
      setIsWaiting(online !== undefined);
      setIsOnline(online !== undefined);
      const answer = await online?.();
      if (isLate()) return undefined;
      if (!answer) setIsOnline(false);
      const read = async () => {
        const found = answer ?? (await local());
        return { found, rows: found(FIRST, 0) };
      };
      const { found, rows } = await withCompanyDB<Pick<PagedResults<Row>, 'found' | 'rows'>>(read, NONE);
      if (isLate()) return undefined;
      // Keystrokes take priority over rendering the results.
      startTransition(() => {
        setResults({ found, rows, words });
        setIsWaiting(false);
      });
      return rows;
    },
    [],
  );

  const more = useCallback(
    () =>
      setResults((shown) => {
        const next = shown.found(PAGE, shown.rows.length);
        return next.length > 0 ? { ...shown, rows: [...shown.rows, ...next] } : shown;
      }),
    [],
  );

  return { results: results as Results<Row>, isWaiting, isOnline, run, more, cancel, expect, clear };
};

/** Takes products, among others. */
export interface ProductFinder {
  readonly run: (sources: SearchSources<Product>) => Promise<unknown>;
  readonly clear: () => void;
}

/** The functions that start and end searches. */
export type Search<Row = Product> = Pick<
  ReturnType<typeof useSearch<Row>>,
  'run' | 'cancel' | 'expect' | 'clear'
>;
