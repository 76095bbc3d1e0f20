import { documentFieldValidations } from '@/documents/fields/documentFieldValidations';
import { from_store } from '@/documents/loadDocument';
import { getDataOfCustomerAndProduct } from '@/documents/transfer/sendDocument';
import { BACK } from '@/foundation/constants/flags';
import { alertWithCustomButton, customAlert } from '@/foundation/helper/alerts';
import { resetEditOrderFlag } from '@/foundation/helper/entryMode';
import { ifNegative } from '@/foundation/helper/moneyTexts';
import { MessageBox } from '@/foundation/state/MessageBox';
import { getBLTemplateOptions } from '@/output/optionPickers';
import { printSaved } from '@/output/printer/printSaved';
import { heldDB } from '@/storage/files/heldStore';
import { useTexts } from '@/widgets/useTexts';
import { amountToPay, type CartContent, customerText } from './cartContent';
import { cartText } from './cartTexts';
import { documentKind } from './documentKinds';
import { editSaved } from './editSaved';
import { saveCart } from './saveCart';
import { clearCart, transferCart } from './transferCart';
import { once } from './underWay';
import type { Cart } from './useCart';
import { whatIsWrong } from './whatIsWrong';

/** The office sees a saved document at once, as one that can still change. */
const sendDraft = (documentId: string): void => {
  const saved = from_store(heldDB(), documentId);
  if (saved) getDataOfCustomerAndProduct(saved, saved.OrderItemsList);
};

/** What the buttons of the cart do. Each is done once, however often it is tapped. */
export const useCartActions = ({ screen, order, reload, reopen }: Cart, openExtras: () => void) => {
  const texts = useTexts();
  const isFromList = order !== undefined && !screen.getParam('loadingExisting');

  /** Back to the saved documents, or on to the next one. */
  const leave = ({ document }: CartContent): void => {
    resetEditOrderFlag();
    if (isFromList) screen.goBack();
    else if (order) screen.restart(documentKind(document.type).stacks.new, 'Cart');
    else reload();
  };

  /** A new document that lies among the saved ones by now. */
  const goOnWith = (documentId: string): void => {
    const saved = from_store(heldDB(), documentId);
    if (!saved) return;
    const { stacks } = documentKind(saved.doc_type);
    screen.restart(stacks.saved, 'EditCart', { ...editSaved(heldDB(), saved), loadingExisting: true });
  };

  const confirm = ({ number, customer, totals }: CartContent): Promise<boolean> =>
    customAlert<boolean>(
      `${customerText(customer)}\n${texts.total}: ${ifNegative(amountToPay(totals), false)}`,
      [
        { text: texts.cancel_caps, answer: false, style: 'cancel' },
        { text: texts.tran_caps, answer: true },
      ],
      `#${number}`,
    );

  const hasRequiredFields = async ({ header }: CartContent): Promise<boolean> => {
    const { goodToGo, showOptions } = await documentFieldValidations({
      translated: texts,
      udf_values: header.udf_fields,
      deliveryNote: header.order_delivery_note ?? '',
      warehouse: header.warehouse,
      shipmentDate: header.order_remark,
    });
    if (showOptions) openExtras();
    return goodToGo;
  };

  const tell = (message: string, kind: 'danger' | 'success'): void => {
    MessageBox.show(message, kind);
  };

  /** Whether the document can be saved, sent or left; else the user is told why not. */
  const isRight = (cart: CartContent, action?: typeof BACK): boolean => {
    const wrong = whatIsWrong(cart, texts, action);
    if (wrong) tell(wrong, 'danger');
    return !wrong;
  };

  /** Saves the document, leaves it, and hands its number on: to the printer, into a PDF, to the payment. */
  const saveThen = (cart: CartContent, next: (documentId: string) => unknown): Promise<void> =>
    once(cart.number, async (report) => {
      if (!isRight(cart)) return;
      report(cartText('saving'));
      const saved = await saveCart(heldDB(), cart.document);
      if (!saved) return tell(texts.order_save_fail, 'danger');
      sendDraft(saved);
      leave(cart);
      next(saved);
    });

  return {
    save: (cart: CartContent) => saveThen(cart, () => tell(texts.order_saved, 'success')),

    /** A receipt says what is stored. */
    print: async (cart: CartContent) => {
      const lines = await getBLTemplateOptions(cart.lines.some((line) => line.is_dob));
      if (lines === null) return;
      await saveThen(cart, (documentId) => printSaved(documentId, { lines, alone: order !== undefined }));
    },

    transfer: (cart: CartContent) =>
      once(cart.number, async (report) => {
        if (!isRight(cart) || !(await hasRequiredFields(cart)) || !(await confirm(cart))) return;
        report(cartText('transferring'));
        const { isTaken, reason, saved } = await transferCart(heldDB(), cart.document, report);
        if (!isTaken) {
          if (saved && !order) goOnWith(saved);
          else reopen();
          const advice = reason ? [reason, cartText('mend_it')] : [cartText('try_again')];
          return tell([texts.order_tran_fail, ...advice].join('\n\n'), 'danger');
        }
        resetEditOrderFlag();
        if (order) screen.restart(documentKind(cart.document.type).stacks.saved, 'Orders');
        else reload();
        tell(texts.order_tran_success, 'success');
      }),

    /** Out of a saved document, which is stored as it is. */
    goBack: (cart: CartContent) =>
      once(cart.number, async (report) => {
        const isEmpty = cart.lines.length === 0;
        if (!isEmpty && !isRight(cart, BACK)) return;
        report(cartText('saving'));
        if (isEmpty ? cart.document.clear() : await saveCart(heldDB(), cart.document)) leave(cart);
        else tell(texts.order_save_fail, 'danger');
      }),

    clear: (cart: CartContent) =>
      once(cart.number, async (report) => {
        const answer = await alertWithCustomButton(texts.clear_cart, texts.cancel_caps, texts.clear);
        if (answer === 'first') return;
        report(cartText('clearing'));
        const isGone = await clearCart(heldDB(), cart.document);
        reload();
        if (!isGone) tell(cartText('may_have_arrived'), 'danger');
      }),
  };
};

export type CartActions = ReturnType<typeof useCartActions>;
