/*
 * Gives a transfer screen its actions: keep as draft, clear, send, print and open as PDF. An
 * undefined `st_id` means the goods are still in the owner's cart, so sending or printing first
 * stores them as a record and goes on with the id of that record. With an `st_id` the actions work
 * on the stored record. The database is fetched and the lines are read anew in each action,
 * because messages and printing leave time for changes.
 */
import { useRef } from 'react';
import { writeDate } from '@/foundation/helper/datePatterns';
import { askToRemove, tell, tellMissing } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { show } from '@/navigation/go';
import { useScreen } from '@/navigation/useScreen';
import { getStockTransferDataForAPI, takeFromCart } from '@/outbox/kinds/stockTransfer';
import { withPrinter } from '@/output/printer/withPrinter';
import { report } from '@/platform/report';
import { companyDB } from '@/storage/files/companyDB';
import { activeUsername } from '@/storage/files/companyList';
import type { CompanyStore } from '@/storage/schema/tables';
import { useTexts } from '@/widgets/useTexts';
import { openTransferPdf } from './openTransferPdf';
import { isTransferMeant, sendTransfer } from './sendTransfer';
import {
  clearStockTransferCart,
  draftStockTransfer,
  readTransferLines,
  takeCorrections,
  type WhichTransfer,
} from './transferData';
import { isOnePlace, transferFault } from './transferPlaces';
import type { useTransferRoute } from './useTransferRoute';

/**
 * Returns undefined if the record doesn't exist. The lines are read for the record's own
 * salesperson, not for the `owner` given to the hook. A record without `st_date` prints with
 * today's date.
 */
const printed = (db: CompanyStore, st_id: string) => {
  const saved = db.get('stock_transfer', st_id);
  if (!saved) return undefined;
  return {
    ...saved,
    details: readTransferLines(db, { owner: saved.salesperson_id, st_id }),
    display_date: writeDate(saved.st_date ?? new Date(), 'DD/MM/YYYY'),
    printed_by: activeUsername(),
    printed_at: writeDate(new Date(), 'DD/MM/YYYY hh:mmA'),
  };
};

/** The actions for a whole stock transfer. Each resolves when it has finished. */
export const useTransferActions = (
  { owner, st_id }: WhichTransfer,
  { route, refusePlaces }: Pick<ReturnType<typeof useTransferRoute>, 'route' | 'refusePlaces'>,
) => {
  const texts = useTexts();
  const { goBack } = useScreen();
  const isAsked = useRef(false);

  // The answer comes at once while the message is still open. A caller that gets false must stop
  // without a message of its own.
  const isReady = (): boolean => {
    const wrong = transferFault(route, readTransferLines(companyDB(), { owner, st_id }));
    if (wrong === 'no_uom') void tellMissing(texts.no_uom, () => show('Settings'));
    else if (wrong) void refusePlaces(wrong);
    return !wrong;
  };

  /** Returns the transfer's id, or `undefined` if it can't be saved. */
  const save = (): string | undefined => {
    if (!isReady()) return undefined;
    try {
      return draftStockTransfer(companyDB(), owner, route);
    } catch (error) {
      report(error, 'saving a stock transfer');
      void tell(texts.stock_saved_fail, 'danger');
      return undefined;
    }
  };

  return {
    draft: async () => {
      // The cart is emptied only after the record is stored, so a failed save leaves the goods
      // where they were.
      if (!save()) return;
      clearStockTransferCart(companyDB(), owner);
      notifySaved(texts.stock_saved);
    },
    clear: async () => {
      const isMeant = await askToRemove(texts.stock_transfer_clear, {
        yes: texts.clear,
        no: texts.cancel,
      });
      if (isMeant) clearStockTransferCart(companyDB(), owner);
    },
    transfer: async () => {
      const count = readTransferLines(companyDB(), { owner, st_id }).length;
      // A ref, unlike state, lets a `print` that is already waiting for the printer see that this
      // question is open.
      isAsked.current = true;
      const isMeant = await isTransferMeant(route, count);
      isAsked.current = false;
      if (!isMeant) return;
      // Goods from the cart need an id before they can be sent, so they are saved first. If saving
      // fails, nothing is sent.
      if (st_id === undefined) {
        const id = save();
        if (id) await sendTransfer(companyDB(), id);
        return;
      }
      if (isOnePlace(route)) void refusePlaces('stk_loc_same');
      else if (await sendTransfer(companyDB(), st_id)) goBack();
    },
    print: async () => {
      // Ends as an id, undefined (not saved) or false (not ready). The last two both stop at the
      // check of `transfer`.
      const id = st_id === undefined ? save() : isReady() && st_id;
      const transfer = id && printed(companyDB(), id);
      if (!transfer) return;
      const isPrinted = await withPrinter((printer) => printer.printStockTransfer(transfer));
      // The goods must stay if the user is asked whether to send them.
      if (!isPrinted || st_id !== undefined || isAsked.current) return;
      const db = companyDB();
      // Printing takes time, and the record may be gone by now. Then the cart is left alone.
      if (!db.get('stock_transfer', transfer.st_id)) return;
      db.write(() => {
        takeCorrections(db, transfer.st_id);
        takeFromCart(db, transfer.st_id);
      });
      notifySaved(texts.stock_saved);
    },
    openPdf: async () => {
      // A PDF needs a stored record, so cart goods give none.
      if (st_id === undefined) return;
      const record = getStockTransferDataForAPI(companyDB(), st_id);
      if (record) await openTransferPdf({ ...record });
    },
  };
};
