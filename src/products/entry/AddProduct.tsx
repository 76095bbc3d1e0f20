/*
 * Opens a document and one of its lines, or a product to add, and shows the pages for entering it.
 * `AddProduct` resolves the parameters and `ProductLine` holds the state: the opened line goes
 * through `useLineEntry`, whose result is shared by saving, returning and all the pages. Picker
 * pages lead back to the main page when done.
 */
import { useEffect, useState } from 'react';
import { openCurrentDocument } from '@/documents/openDocument';
import type { SavedHeader } from '@/documents/records';
import type { WorkingDocument } from '@/documents/workingDocument';
import { FROM_NAVIGATION } from '@/foundation/constants/values';
import { useScreen } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { EmptyState } from '@/widgets/EmptyState';
import { Pages } from '@/widgets/Pages';
import { useLatest } from '@/widgets/useLatest';
import { useTexts } from '@/widgets/useTexts';
import { ProductInfoBox } from '../info/ProductInfoBox';
import { useNeededCustomer } from '../useNeededCustomer';
import { PAGES, type PageName } from './entryPages';
import { MainPage } from './MainPage';
import { openLine, type ProductOrLine } from './openLine';
import { PickerPage } from './PickerPages';
import { useEntryHeader } from './useEntryHeader';
import { useLineEntry } from './useLineEntry';
import { useReturnInvoice } from './useReturnInvoice';
import { useSaving } from './useSaving';

/**
 * Adds this screen's parameters to the shared type, which lets `useScreen<'AddProduct'>` check the
 * names and types passed to `getParam`.
 */
declare module '@/navigation/params' {
  interface ScreenParams {
    AddProduct: {
      /** A product to add, or an existing line to edit. */
      product: ProductOrLine;
      from: string;
      /** The saved document that contains the line. */
      order?: SavedHeader;
      /** Opens the invoices of returned goods at once. Called when the line is saved and closed. */
      onInvoice?: () => void;
    };
  }
}

const ProductLine = ({ document, given }: { document: WorkingDocument; given: ProductOrLine }) => {
  const { getParam } = useScreen<'AddProduct'>();
  // The initializer runs only on the first render, so rendering again doesn't open the line anew.
  // A changed `given` has no effect here without a new key.
  const [opened] = useState(() => openLine(companyDB(), document, given));
  const [page, setPage] = useState<PageName>('main');
  // Coming from `FROM_NAVIGATION` shows the product info at once; otherwise it waits for the
  // callback given to `useEntryHeader`.
  const [showsInfo, setShowsInfo] = useState(getParam('from') === FROM_NAVIGATION);
  const line = useLineEntry(opened);
  const saving = useSaving(line, getParam('order'), () => setPage('attributes'));
  const returning = useReturnInvoice(line, () => setPage('invoices'));
  useNeededCustomer(document);
  useEntryHeader(line.context, page === 'main', () => setShowsInfo(true));

  const startReturn = useLatest(returning.start);
  // Only the presence of the callback matters here; it isn't called in this component.
  const opensInvoices = getParam('onInvoice') !== undefined;
  useEffect(() => {
    if (opensInvoices) void startReturn();
  }, [opensInvoices, startReturn]);

  // The invoices page isn't set directly: `returning.start` runs first and has its own callback
  // that switches to it.
  const open = (next: PageName) => (next === 'invoices' ? returning.start() : setPage(next));
  return (
    <>
      <Pages page={PAGES.indexOf(page)}>
        {PAGES.map((name) =>
          name === 'main' ? (
            <MainPage key={name} line={line} saving={saving} returning={returning} onOpen={open} />
          ) : (
            <PickerPage
              key={name}
              page={name}
              line={line}
              invoices={returning.invoices}
              onDone={() => setPage('main')}
            />
          ),
        )}
      </Pages>
      {showsInfo && (
        <ProductInfoBox
          productCode={line.context.product.product_code}
          custCode={line.context.custCode}
          onClose={() => setShowsInfo(false)}
        />
      )}
    </>
  );
};

/** The screen to add or edit a line of a document. */
export const AddProduct = () => {
  const texts = useTexts();
  const { getParam } = useScreen<'AddProduct'>();
  const given = getParam('product');
  const documentId = getParam('order')?.order_id;
  // Opened once per mount; a later change of the `order` parameter doesn't open another document.
  const [document] = useState(() => openCurrentDocument(documentId));
  if (!document || !given) return <EmptyState text={texts.no_record} />;
  // A different line or product gets a different key, which mounts `ProductLine` afresh and
  // discards the page and entry state of the previous one. A line being edited is told apart by
  // its `cart_id`, since two lines may have the same product code.
  return <ProductLine key={given.cart_id ?? given.product_code} document={document} given={given} />;
};
