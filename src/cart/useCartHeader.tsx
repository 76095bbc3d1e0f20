/*
 * Builds the cart's header from the current content and passes taps on to the callbacks of the
 * screen. The title and some tools depend on the document's type: a consignment shows its kind and
 * can switch it, and types that take payment get a payment button. These two tools sit on the left
 * on iOS and on the right elsewhere. Switching the kind writes to the document's header, and the
 * title follows once new content is passed in.
 */
import { from_store } from '@/documents/loadDocument';
import { amountToPay } from '@/documents/totals';
import {
  CONSIGNMENT,
  Consignment_consign_num,
  Consignment_return_num,
  CREDIT,
} from '@/foundation/constants/values';
import type { IconName } from '@/foundation/iconNames';
import { choose, tell } from '@/foundation/messages';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { askForCustomer } from '@/navigation/askForCustomer';
import { BackButton } from '@/navigation/BackButton';
import { openScanner } from '@/navigation/cartRoutes';
import { DrawerButton } from '@/navigation/DrawerButton';
import { useHeader } from '@/navigation/useHeader';
import { isPdfWanted } from '@/output/pdf/isPdfWanted';
import { openOrderPdf } from '@/output/pdf/openOrderPdf';
import { device } from '@/platform/device';
import { companyDB } from '@/storage/files/companyDB';
import { IconButton } from '@/widgets/IconButton';
import { shade } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import type { CartContent } from './cartContent';
import { cartText } from './cartTexts';
import { documentTitle, takesPayment } from './documentKinds';
import type { Cart } from './useCart';

const Tool = ({
  name,
  label,
  isOff = false,
  onClick,
}: {
  name: IconName;
  label: string;
  isOff?: boolean;
  onClick: () => void;
}) => (
  <IconButton
    name={name}
    aria-label={label}
    size={24}
    width={40}
    color={isOff ? shade.line : shade.ink}
    disabled={isOff}
    onClick={onClick}
  />
);

/**
 * Anything but a return counts as a consignment, including a document whose kind is still null or
 * undefined.
 */
const kindTitle = (kind: number | null | undefined, texts: Texts): string =>
  kind === Consignment_return_num ? texts.ret_qty : texts.order_qty;

/**
 * Lets the user pick between consignment and return, and stores the choice in the document's
 * header.
 */
const chooseKind = async ({ document }: CartContent, texts: Texts): Promise<void> => {
  const current = kindTitle(document.header().consignment_type, texts);
  // The current entry is found by its title and not by its number, so that a document without a
  // kind has the consignment entry marked. Comparing the numbers would mark neither.
  const kinds = [Consignment_consign_num, Consignment_return_num].map((kind) => {
    const text = kindTitle(kind, texts);
    return { text, kind, isCurrent: text === current };
  });
  const chosen = await choose(texts.consignment, kinds);
  // `chosen` is the whole entry, so this tests whether a choice was made, whatever number its kind
  // has. Without a choice the header stays as it was.
  if (chosen) document.changeHeader({ consignment_type: chosen.kind });
};

/** Whether the company requires a customer before anything else in a credit note, and there is none. */
export const lacksCustomer = ({ document, customer }: CartContent): boolean =>
  document.type === CREDIT && isOn(flags.app_credit_note_restrict) && customer.cust_code === '';

/**
 * The amount is checked before the customer: a cart with nothing to pay gets that message even if
 * the customer is missing, too. Asking for a customer doesn't go on to the payment, so the user
 * has to tap again afterwards.
 */
const takePayment = (cart: CartContent, texts: Texts, onPayment: () => void): void => {
  if (amountToPay(cart.totals) === 0) tell(texts.zero_payment);
  else if (!cart.customer.cust_code) void askForCustomer(texts.plz_sel_cust, cart.document);
  else onPayment();
};

interface HeaderActions {
  readonly onBack: () => void;
  readonly onSearch: () => void;
  readonly onOptions: () => void;
  readonly onPayment: () => void;
}

/** The header of the cart: title, back button and tools. */
export const useCartHeader = (
  { order, content }: Cart,
  { onBack, onSearch, onOptions, onPayment }: HeaderActions,
): void => {
  const texts = useTexts();
  const isIos = device.os === 'ios';
  // Content can be missing while the cart is being read. The type-specific tools are then left
  // out, because `own` needs content.
  const type = content?.document.type ?? '';
  const isConsignment = type === CONSIGNMENT;

  const openPdf = async () => {
    // The document is loaded only after `isPdfWanted` has agreed. It is looked up by its number,
    // so the PDF shows the stored document.
    const document = content && (await isPdfWanted()) ? from_store(companyDB(), content.number) : null;
    if (document) await openOrderPdf(document, { route: 'OrderPDF' });
  };

  // Built once and placed in either `left` or `right` below, so a tool added here moves with the
  // platform.
  const own = content && (
    <>
      {isConsignment && (
        <Tool name="swap-horiz" label={texts.consignment} onClick={() => chooseKind(content, texts)} />
      )}
      {takesPayment(type) && (
        <Tool
          name={isIos ? 'credit-card' : 'attach-money'}
          label={texts.payment}
          isOff={content.lines.length === 0}
          onClick={() => takePayment(content, texts, onPayment)}
        />
      )}
    </>
  );

  useHeader({
    title: isConsignment
      ? kindTitle(content?.header.consignment_type, texts)
      : documentTitle(type, order ? 'edit' : 'new', texts),
    left: (
      <>
        {order ? <BackButton onPress={onBack} /> : <DrawerButton />}
        {isIos && own}
      </>
    ),
    right: (
      <>
        {!isIos && own}
        {order && (
          <Tool
            name="picture-as-pdf"
            label={cartText('share_pdf')}
            isOff={rulesFor(type).isPdfBlocked}
            onClick={openPdf}
          />
        )}
        {!isIos && (
          // Searches the lines; new users mistake it for the product search.
          <Tool
            name="search"
            label={cartText('find_line')}
            isOff={content?.lines.length === 0}
            onClick={onSearch}
          />
        )}
        <Tool
          name="qr-code-scanner"
          label={cartText('scan_barcode')}
          isOff={!isOn(flags.app_barcode)}
          onClick={() => openScanner(order)}
        />
        <Tool name="more-vert" label={texts.option} onClick={onOptions} />
      </>
    ),
  });
};
