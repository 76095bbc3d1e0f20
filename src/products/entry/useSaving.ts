import { useRef } from 'react';
import { Keyboard } from 'react-native';
import type { SavedHeader } from '@/documents/records';
import { ADD_ORDER, ADD_PRODUCT_FROM_LIST } from '@/foundation/constants/values';
import { notify, tell } from '@/foundation/messages';
import { dropNoticesAbout } from '@/foundation/state/notices';
import { useOnFocus, useScreen } from '@/navigation/useScreen';
import { currentDialog } from '@/platform/dialogs';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { addedText } from './addedText';
import { checked } from './lineChecks';
import type { LineContext } from './lineEntry';
import { writeLine } from './lineWriter';
import type { PricedEntry } from './pricedEntry';
import type { LineInHand } from './useLineEntry';
import { lacksVariant } from './variants';

/** "stay" continues with other products, "go" opens the document. */
export type AfterSave = 'stay' | 'go';

export interface Saving {
  readonly save: (next: AfterSave) => Promise<void>;
  readonly remove: () => Promise<void>;
}

/** The notice disappears with the next change, because its total is then out of date. */
const notifyAdded = (figures: PricedEntry, context: LineContext): void => {
  const about = 'added goods';
  notify(addedText(figures, context), { about });
  const stop = context.document.onChange(() => {
    stop();
    dropNoticesAbout(about);
  });
};

/** Checks and saves the line, then leaves the screen. Ignores taps while it is busy. */
export const useSaving = (
  { context, figures }: LineInHand,
  order: SavedHeader | undefined,
  chooseVariant: () => void,
): Saving => {
  const { navigate, goBack, getParam } = useScreen<'AddProduct'>();
  const texts = useTexts();
  const isBusy = useRef(false);
  useOnFocus(() => {
    isBusy.current = false;
  });

  const isFromList = getParam('from') === ADD_PRODUCT_FROM_LIST;

  const leave = (next: AfterSave): void => {
    const isNew = context.document.mode === ADD_ORDER;
    const onInvoice = getParam('onInvoice');
    if (onInvoice) {
      goBack();
      onInvoice();
    } else if (next === 'go') navigate(isNew ? 'Cart' : 'EditCart', isNew ? undefined : { order });
    else if (isNew || isFromList) goBack();
    else navigate('SearchToOrder', { order });
  };

  /** Stays busy after the screen is left, so that late taps are ignored. */
  const once = async (work: () => Promise<boolean>): Promise<void> => {
    // A tap may itself have passed on a figure that a message refuses.
    if (isBusy.current || currentDialog()) return;
    isBusy.current = true;
    isBusy.current = await work();
  };

  const save = (next: AfterSave) =>
    once(async () => {
      Keyboard.dismiss();
      if (lacksVariant(figures, context)) {
        chooseVariant();
        return false;
      }
      const verdict = await checked(figures, context, texts);
      if (verdict === 'leave') goBack();
      if (verdict === 'stay' || verdict === 'leave') return verdict === 'leave';
      const isWritten = await writeLine(verdict, context, texts);
      if (isWritten && next === 'stay') notifyAdded(verdict, context);
      if (isWritten) leave(next);
      else tell(texts.add_fail, 'warning');
      return isWritten;
    });

  const remove = () =>
    once(async () => {
      const isRemoved = context.lineId !== undefined && context.document.remove(context.lineId);
      if (isRemoved) leave('go');
      else tell(texts.item_del_fail, 'warning');
      return isRemoved;
    });

  return { save: useLatest(save), remove: useLatest(remove) };
};
