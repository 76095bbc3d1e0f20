/*
 * Holds a tapped quantity in local state and delays writing it to the document. change stores the
 * quantity as unwritten, and write passes it to setInDocument after the pause or as soon as the
 * app stops being active. The figure on display is the entry if there is one, otherwise the stored
 * quantity.
 */
import { useEffect, useState } from 'react';
import { lineLimitMessage } from '@/documents/lines/lineLimitMessage';
import type { CartListObj } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { tell } from '@/foundation/messages';
import { useOnFocus } from '@/navigation/useScreen';
import { watchAppState } from '@/platform/appState';
import type { Product } from '@/storage/schema/tables';
import { useLatest } from '@/widgets/useLatest';
import { setInDocument } from './quickAdd';

/** Delay in ms that combines several taps into one change of the document. */
const REST = 1000;

interface Entered {
  readonly quantity: number;
  readonly isWritten: boolean;
}

/**
 * The quantity of a product in the document. Changes are saved after the last tap, or earlier if the row,
 * screen or app is left.
 */
export const useQuickAdd = (
  document: WorkingDocument | undefined,
  product: Product,
  line: CartListObj | undefined,
) => {
  const stored = line?.quantity ?? 0;
  const [entered, setEntered] = useState<Entered>();
  const [seen, setSeen] = useState(stored);
  // A change in the store ends a written entry but keeps an unwritten one. With 2 stored and 5
  // written, 5 stays on display until the line itself reports 5.
  if (seen !== stored) {
    setSeen(stored);
    if (entered?.isWritten) setEntered(undefined);
  }
  const pending = entered?.isWritten ? undefined : entered;

  const write = useLatest(() => {
    if (!document || !pending) return;
    const { quantity } = pending;
    const refusal = setInDocument(document, product, line, quantity);
    setEntered(refusal === undefined ? { quantity, isWritten: true } : undefined);
    if (refusal !== undefined) tell(refusal, 'danger');
  });
  // Each tap makes a new pending object, so the cleanup cancels the running timer and the full
  // 1000 ms start again.
  useEffect(() => {
    if (!pending) return;
    const pause = setTimeout(write, REST);
    const stopWatching = watchAppState((activity) => activity !== 'active' && write());
    return () => {
      clearTimeout(pause);
      stopWatching();
    };
  }, [pending, write]);
  useOnFocus(() => write);

  const change = (quantity: number): void => {
    const refusal = document && !line && quantity > 0 ? lineLimitMessage(document) : undefined;
    if (refusal !== undefined) tell(refusal, 'danger');
    else setEntered({ quantity, isWritten: false });
  };

  return { quantity: entered?.quantity ?? stored, change, write };
};
