import { useCallback, useEffect, useRef, useState } from 'react';
import { deleteFile } from '@/platform/files';
import { report } from '@/platform/report';
import { convert, type PdfSource } from './convert';

interface ShownPdf {
  /** Of the latest PDF that was made; it stays while the next one is being made. */
  readonly path: string | undefined;
  readonly isMaking: boolean;
  /** The newest run failed. */
  readonly hasFailed: boolean;
  /**
   * Makes another PDF of what `work` hands over. Resolves with its path, or with "failed"; with nothing
   * when a newer run began meanwhile.
   */
  readonly make: (work: () => PdfSource | Promise<PdfSource>) => Promise<string | undefined>;
}

/** The PDF that a screen shows. Only the newest run counts, however long an older one takes. */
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
