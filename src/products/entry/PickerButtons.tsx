/*
 * Builds the buttons that lead to the pages for variants, warehouse, serial number, project, batch
 * and invoices. A table states for each page when it is offered and how its label is made; the
 * component filters the table and renders what remains. Labels are made from the entry, so a
 * button shows the current selection after the user returns.
 */
import { batchName } from '@/documents/lines/lineRecords';
import { flags, isOn } from '@/foundation/state/flags';
import type { Texts } from '@/foundation/texts/UiTexts';
import { PickerRow } from '@/widgets/picker/PickerRow';
import { useTexts } from '@/widgets/useTexts';
import type { PageName } from './entryPages';
import type { LineContext, LineEntry } from './lineEntry';
import type { LineInHand } from './useLineEntry';
import { getAttributeLabel } from './variants';

interface PickerButton {
  /**
   * Also serves as the React key, so a page may occur only once in the table.
   */
  readonly page: PageName;
  /**
   * A function, so that flags and entry are read at each rendering and not once when the module
   * loads.
   */
  readonly isOffered: (context: LineContext, entry: LineEntry) => boolean;
  readonly label: (entry: LineEntry, texts: Texts) => string;
}

/** Returns the name of the selected entry after a title, or the invitation to select one. */
const pickedText = (title: string, name: unknown, invitation: string): string =>
  name ? `${title}: ${name}` : invitation;

/**
 * The quantities are joined, not added: 2 and 3 from invoice A17 give "KO - A17 x Qty 2+3" if the
 * short label is "Qty". Missing details leave the end empty.
 */
const invoiceLabel = ({ return_item }: LineEntry, { qty_short }: Texts): string => {
  const quantities = (return_item.invoice_details ?? []).map(({ quantity }) => quantity).join('+');
  return `KO - ${return_item.invoice_code} x ${qty_short} ${quantities}`;
};

/**
 * The buttons appear in the order of this table.
 */
const BUTTONS: readonly PickerButton[] = [
  {
    page: 'attributes',
    isOffered: ({ variants }) => variants.length > 0,
    label: getAttributeLabel,
  },
  {
    page: 'warehouse',
    isOffered: () => isOn(flags.apr_warehouse_code),
    label: (entry, texts) => pickedText(texts.warehouse, entry.warehouse_code, texts.choose_warehouse),
  },
  {
    page: 'serial',
    isOffered: () => isOn(flags.app_item_serial),
    // The entry holds a whole record here. The record itself must exist; only its inner number may
    // be empty, which gives the invitation.
    label: (entry, texts) => pickedText(texts.serial_no, entry.serial_no.serial_no, texts.choose_serial),
  },
  {
    page: 'project',
    isOffered: () => isOn(flags.app_item_project),
    label: (entry, texts) =>
      pickedText(texts.project_no, entry.project_no.project_desc, texts.choose_project),
  },
  {
    page: 'batch',
    isOffered: () => isOn(flags.app_item_batch),
    label: (entry, texts) => pickedText(texts.batch_no, batchName(entry.batch_no), texts.choose_batch),
  },
  {
    page: 'invoices',
    // Being marked as a return isn't enough: an invoice code is needed as well, since the label is
    // built around it.
    isOffered: (_sale, entry) =>
      isOn(flags.app_return_item) && entry.is_return && Boolean(entry.return_item.invoice_code),
    label: invoiceLabel,
  },
];

interface PickerButtonsProps {
  line: LineInHand;
  onOpen: (page: PageName) => void;
}

/** Buttons to the pages for further details of a line. */
export const PickerButtons = ({ line: { context, entry }, onOpen }: PickerButtonsProps) => {
  const texts = useTexts();
  return BUTTONS.filter(({ isOffered }) => isOffered(context, entry)).map(({ page, label }) => (
    <PickerRow key={page} text={label(entry, texts)} onPress={() => onOpen(page)} />
  ));
};
