import { companionRows } from '@/documents/companionTexts';
import { checkFields } from '@/documents/fields/checkFields';
import { newDocument } from '@/documents/newDocument';
import { BACK } from '@/foundation/constants/values';
import { resetEditOrderFlag } from '@/foundation/helper/entryMode';
import { once } from '@/foundation/helper/once';
import { ask, tell } from '@/foundation/messages';
import { notifySaved } from '@/foundation/notifySaved';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { watchUser } from '@/navigation/watchUser';
import { clearCart } from '@/outbox/clearCart';
import type { Outcome } from '@/outbox/kind';
import { mayBeFinal } from '@/outbox/outboxTable';
import { isUnderWay } from '@/outbox/progress';
import { send, sendAndTell } from '@/outbox/send';
import { getBLTemplateOptions } from '@/output/optionPickers';
import { openOrderPdf } from '@/output/pdf/openOrderPdf';
import { printSaved } from '@/output/printer/printSaved';
import { hasPrinter } from '@/output/printer/withPrinter';
import { companyDB } from '@/storage/files/companyDB';
import type { CompanyStore } from '@/storage/schema/tables';
import { useTexts } from '@/widgets/useTexts';
import { aboutCart } from './aboutCart';
import { askToClear } from './askToClear';
import { type CartContent, shownNumber } from './cartContent';
import { cartFault } from './cartFault';
import { cartText } from './cartTexts';
import { documentKind } from './documentKinds';
import { saveCart } from './saveCart';
import { tellFault } from './tellFault';
import { transferDocument } from './transferDocument';
import type { Cart } from './useCart';

interface CartActionsOptions {
  readonly openExtras: () => void;
  /** Called with the number of a document that is being sent. The cart is ready for the next one. */
  readonly onSent: (documentId: string) => void;
}

/** Whether the cart still has the document that it showed. "" may have become a number since. */
const isStillOpen = ({ document, number }: CartContent): boolean =>
  number === '' || number === shownNumber(companyDB(), document);

/** Ignores taps on a document that was saved since the cart was drawn. */
const onceFor = <Result>(cart: CartContent, work: () => Promise<Result>): Promise<Result | undefined> =>
  once(cart.number, async () => (isStillOpen(cart) ? work() : undefined));

/** The number of a document that was saved since the cart was drawn, unless it was transferred, too. */
const savedSince = (db: CompanyStore, { number }: CartContent): string | undefined =>
  isUnderWay('document', number) || mayBeFinal(db, { kind: 'document', id: number })
    ? undefined
    : db.get('order_table', number)?.order_id;

/** The actions of the cart. Repeated taps run each of them only once. */
export const useCartActions = ({ screen, order }: Cart, { openExtras, onSent }: CartActionsOptions) => {
  const texts = useTexts();
  const isFromList = order !== undefined && !screen.getParam('loadingExisting');

  /** Returns to the saved documents, or starts the next one. */
  const leave = ({ document }: CartContent): void => {
    resetEditOrderFlag();
    if (isFromList) screen.goBack();
    else if (order) screen.restart(documentKind(document.type).stacks.new, 'Cart');
  };

  /** Whether the user has already started the next document. */
  const hasBegun =
    ({ document: { type } }: CartContent) =>
    (): boolean => {
      const next = newDocument(companyDB(), type);
      return !order && (next.lines().length > 0 || next.customer().cust_code !== '');
    };

  const hasRequiredFields = async ({ document, header }: CartContent): Promise<boolean> => {
    const { goodToGo, showOptions } = await checkFields(document.type, {
      translated: texts,
      udf_values: header.udf_fields,
      deliveryNote: header.order_delivery_note ?? '',
      warehouse: header.warehouse,
      shipmentDate: header.order_remark,
    });
    if (showOptions) openExtras();
    return goodToGo;
  };

  /** Whether the document can be saved and sent; otherwise tells the user why not. */
  const isRight = (cart: CartContent): boolean => {
    const wrong = cartFault(cart, texts);
    if (wrong) void tellFault(wrong, cart.document);
    return !wrong;
  };

  /**
   * Saves and closes the document, and tells the user. Then passes its number to `next`, which prints it or
   * makes a PDF.
   */
  const saveThen = (cart: CartContent, next?: (documentId: string) => unknown): Promise<void> =>
    onceFor(cart, async () => {
      const saved = await saveCart(companyDB(), cart);
      if (!saved) return;
      void sendAndTell(companyDB(), { kind: 'document', id: saved, as: 'draft' });
      leave(cart);
      notifySaved(texts.order_saved);
      next?.(saved);
    });

  const sharePdf = (cart: CartContent): Promise<void> => {
    const route = isFromList ? 'OrderPDF' : 'PreviewPDF';
    return saveThen(cart, (documentId) => openOrderPdf(documentId, { route, autoShare: true }));
  };

  return {
    save: (cart: CartContent) => saveThen(cart),

    /**
     * A receipt is printed from the stored document. Companies without receipt printers share a PDF instead.
     */
    print: async (cart: CartContent) => {
      if (isOn(flags.app_bt_printer_type)) return sharePdf(cart);
      const share = rulesFor(cart.document.type).isPdfBlocked ? undefined : () => sharePdf(cart);
      if (!isRight(cart) || !(await hasPrinter(share))) return;
      const lines = await getBLTemplateOptions(cart.lines.some((line) => line.is_dob));
      if (lines === null) return;
      await saveThen(cart, async (documentId) => {
        const isPrinted = await printSaved(documentId, { lines, alone: order !== undefined });
        // The first notice may be gone by now.
        if (!isPrinted) notifySaved(texts.order_saved);
      });
    },

    /**
     * For the payment page, which needs the document at the back office. If it was refused there, it must not
     * be paid.
     */
    saveToPay: (cart: CartContent, next: (outcome: Outcome) => unknown) =>
      once(cart.number, async () => {
        const db = companyDB();
        // The user may save it while the payment is being sent.
        const saved = isStillOpen(cart) ? await saveCart(db, cart) : savedSince(db, cart);
        if (saved) next(await send(db, 'document', saved, 'draft'));
      }),

    /** Saved first, so that the cart is free for the next document while this one is sent. */
    transfer: (cart: CartContent) =>
      onceFor(cart, async () => {
        if (!isRight(cart) || !(await hasRequiredFields(cart))) return;
        const answers = { yes: texts.tran_caps, no: texts.cancel_caps };
        if (!(await ask(aboutCart(cart, companionRows), answers, `#${cart.number}`))) return;
        const saved = await saveCart(companyDB(), cart);
        if (!saved) return;
        resetEditOrderFlag();
        if (order) screen.restart(documentKind(cart.document.type).stacks.saved, 'Orders');
        else onSent(saved);
        void transferDocument(
          companyDB(),
          saved,
          watchUser({ place: order ? 'Orders' : 'Cart', hasBegun: hasBegun(cart) }),
        );
      }),

    /** Leaves a saved document, and saves its current state. */
    goBack: (cart: CartContent) =>
      onceFor(cart, async () => {
        const isEmpty = cart.lines.length === 0;
        if (isEmpty ? cart.document.clear() : await saveCart(companyDB(), cart, BACK)) leave(cart);
      }),

    clear: (cart: CartContent) =>
      onceFor(cart, async () => {
        if (!(await askToClear(companyDB(), cart))) return;
        if (!(await clearCart(companyDB(), cart.document))) tell(cartText('not_cleared'), 'danger');
      }),
  };
};

export type CartActions = ReturnType<typeof useCartActions>;
