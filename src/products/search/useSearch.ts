import { startTransition, useCallback, useRef, useState } from 'react';
import { withCompanyDB } from '@/storage/files/activeStore';
import type { Product } from '@/storage/schema/tables';
import { nothing, type Paged } from './found';

/** Each keystroke draws no more rows than fill a screen; the others follow when somebody scrolls. */
const FIRST = 8;
const PAGE = 30;

export interface Results<Row = Product> {
  readonly rows: readonly Row[];
  /** To be marked in the rows. */
  readonly words: readonly string[];
}

interface PagedResults<Row> extends Results<Row> {
  readonly found: Paged<Row>;
}

const NONE: PagedResults<never> = { found: nothing, rows: [], words: [] };

interface SearchSources<Row> {
  /** Nothing when the back office could not be asked; then this device searches. */
  readonly online?: () => Promise<Paged<Row> | undefined>;
  readonly local: () => Paged<Row> | Promise<Paged<Row>>;
  readonly words?: readonly string[];
}

/** Runs one search after the other and holds what the last one found; the answers of earlier ones are dropped. */
export const useSearch = <Row = Product>() => {
  const [results, setResults] = useState<PagedResults<Row>>(NONE);
  /** This device is too quick to be waited for. */
  const [isWaiting, setIsWaiting] = useState(false);
  const [isOnline, setIsOnline] = useState(false);
  const last = useRef(0);

  /** Drops the answer that is under way. */
  const cancel = useCallback(() => {
    last.current += 1;
    setIsWaiting(false);
  }, []);

  const clear = useCallback(() => {
    cancel();
    setResults(NONE);
  }, [cancel]);

  /** The back office is about to be asked. */
  const expect = useCallback(() => {
    clear();
    setIsWaiting(true);
  }, [clear]);

  /** Answers whether its results are shown. */
  const run = useCallback(async ({ online, local, words = [] }: SearchSources<Row>): Promise<boolean> => {
    last.current += 1;
    const turn = last.current;
    const isLate = () => turn !== last.current;
    setIsWaiting(online !== undefined);
    setIsOnline(online !== undefined);
    const answer = await online?.();
    if (isLate()) return false;
    if (!answer) setIsOnline(false);
    const read = async () => {
      const found = answer ?? (await local());
      return { found, rows: found(FIRST, 0) };
    };
    const { found, rows } = await withCompanyDB<Pick<PagedResults<Row>, 'found' | 'rows'>>(read, NONE);
    if (isLate()) return false;
    // The next keystroke goes before rows that are being drawn.
    startTransition(() => {
      setResults({ found, rows, words });
      setIsWaiting(false);
    });
    return true;
  }, []);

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

/** What starts and ends searches. */
export type Search<Row = Product> = Pick<
  ReturnType<typeof useSearch<Row>>,
  'run' | 'cancel' | 'expect' | 'clear'
>;
