import { useRef } from 'react';
import { Keyboard } from 'react-native';
import type { OrderListObj } from '@/documents/records';
import { ADD_ORDER } from '@/foundation/constants/flags';
import { MessageBox } from '@/foundation/state/MessageBox';
import { useOnFocus, useScreen } from '@/shell/navigation/useScreen';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { checked } from './checks';
import { writeLine } from './lineWriter';
import type { LineInHand } from './useLineEntry';

/** "stay" goes on with products, "go" to the document. */
export type Aim = 'stay' | 'go';

export interface Saving {
  readonly save: (aim: Aim) => Promise<void>;
  readonly remove: () => Promise<void>;
}

/** Checks, writes and leaves; one at a time, however often a button is tapped. */
export const useSaving = ({ sale, worked }: LineInHand, order: OrderListObj | undefined): Saving => {
  const { navigate, goBack } = useScreen();
  const texts = useTexts();
  const isBusy = useRef(false);
  useOnFocus(() => {
    isBusy.current = false;
  });

  const leave = (aim: Aim): void => {
    if (sale.document.mode !== ADD_ORDER) navigate(aim === 'stay' ? 'SearchToOrder' : 'EditCart', { order });
    else if (aim === 'stay') goBack();
    else navigate('Cart');
  };

  /** Once the screen is left, a late tap must find it busy. */
  const once = async (work: () => Promise<boolean>): Promise<void> => {
    if (isBusy.current) return;
    isBusy.current = true;
    isBusy.current = await work();
  };

  const save = (aim: Aim) =>
    once(async () => {
      Keyboard.dismiss();
      const verdict = await checked(worked, sale, texts);
      if (verdict === 'leave') goBack();
      if (verdict === 'stay' || verdict === 'leave') return verdict === 'leave';
      const isWritten = await writeLine(verdict, sale, texts);
      if (isWritten) leave(aim);
      else MessageBox.show(texts.add_fail, 'warning');
      return isWritten;
    });

  const remove = () =>
    once(async () => {
      const isRemoved = sale.lineId !== undefined && sale.document.remove(sale.lineId);
      if (isRemoved) leave('go');
      else MessageBox.show(texts.item_del_fail, 'warning');
      return isRemoved;
    });

  return { save: useLatest(save), remove: useLatest(remove) };
};
