import { useCallback, useEffect, useRef, useState } from 'react';
import { deleteFile } from '@/platform/files';
import { report } from '@/platform/report';
import { convert, type PdfSource } from './convert';

interface ShownPdf {
  /** The latest finished PDF, also while the next one is being made. */
  readonly path: string | undefined;
  readonly isMaking: boolean;
  /** Whether the latest run failed. */
  readonly hasFailed: boolean;
  /**
   * Makes a PDF of what `work` returns. Resolves with its path, with "failed", or with `undefined` if a newer
   * run started meanwhile.
   */
  readonly make: (work: () => PdfSource | Promise<PdfSource>) => Promise<string | undefined>;
}

/** The PDF that a screen shows. Only the latest run counts, even if an earlier one finishes after it. */
export const usePdf = (): ShownPdf => {
  const newest = useRef(0);
  const [path, setPath] = useState<string>();
  const [state, setState] = useState<'idle' | 'making' | 'failed'>('idle');

  useEffect(
    () => () => {
      newest.current += 1;
    },
    [],
  );

  const make = useCallback<ShownPdf['make']>(async (work) => {
    newest.current += 1;
    const run = newest.current;
    setState('making');
    try {
      const { filePath } = await convert(await work());
      if (run !== newest.current) {
        deleteFile(filePath);
        return undefined;
      }
      setPath(filePath);
      setState('idle');
      return filePath;
    } catch (error) {
      report(error, 'making a PDF');
      if (run !== newest.current) return undefined;
      setState('failed');
      return 'failed';
    }
  }, []);
  return { path, isMaking: state === 'making', hasFailed: state === 'failed', make };
};
