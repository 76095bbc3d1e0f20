/*
 * Lists the transferred documents of the current type and offers actions for the one that is open.
 * usePageData supplies the open document's data and id from the page, together with the props that
 * let it watch the page. The data is converted into the app's own document for the PDF and the
 * printer, while sharing the progress needs just the id. Messages that hold a statement address
 * open that statement instead.
 */
import { useEffect, useMemo } from 'react';
import { documentFromOffice } from '@/documents/documentFromOffice';
import type { OrderListObj } from '@/documents/records';
import { PROGRESS_SHARE, wv_TransferEnquiry } from '@/foundation/constants/endpoints';
import { btoa } from '@/foundation/helper/webAddresses';
import { currentDocumentType } from '@/foundation/state/currentDocumentType';
import { rulesFor } from '@/foundation/state/documentRules';
import { flags, isOn } from '@/foundation/state/flags';
import { isPdfWanted } from '@/output/pdf/isPdfWanted';
import { openOrderPdf } from '@/output/pdf/openOrderPdf';
import { pdfText } from '@/output/pdf/pdfTexts';
import { withPrinter } from '@/output/printer/withPrinter';
import { shareText } from '@/platform/share';
import { pageAddress } from '@/server/pages/client';
import { downloadGeneralInfo } from '@/server/sync/downloads';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeSalesperson } from '@/storage/files/companyList';
import { cartFields } from '@/storage/readers/productFields';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { usePageData } from '@/widgets/officePage/usePageData';
import { useTexts } from '@/widgets/useTexts';
import { ServerPageScreen } from '../serverPages/ServerPageScreen';
import { openStatement } from './openStatement';
import { statementAddress } from './statementAddress';
import { transferredTitle } from './transferredTitle';

/**
 * Evaluated by ServerPageScreen, so the document type is the current one whenever the list is
 * started anew. The cart fields travel as JSON in one parameter.
 */
const listAddress = (): string =>
  pageAddress(wv_TransferEnquiry, {
    userId: activeSalesperson(),
    roleId: 2,
    client: activeCompany(),
    doc: currentDocumentType(),
    settings: JSON.stringify({ fields: cartFields(companyDB()) }),
  });

/** For some document types, drafts must not be shared outside the company. */
const isKeptInside = ({ doc_type, order_status }: OrderListObj): boolean =>
  rulesFor(doc_type).isPdfBlocked && Number(order_status) === 0;

/**
 * Needs no converted document, so the share button can appear when only the id is known.
 */
const shareProgress = (orderId: string): Promise<void> => shareText(PROGRESS_SHARE + btoa(orderId), 'VTv2');

/** Documents of the current type at the office, with actions for the open one. */
export const TransferredOrder = () => {
  const texts = useTexts();
  const documentType = currentDocumentType();
  const { data, watch } = usePageData('s_order_details.php', ['orderData', 'orderId']);
  const { orderData, orderId } = data;
  // Undefined until the page has supplied order data, which hides the PDF and print buttons. The
  // memo keeps the conversion from being repeated on renders where neither the data nor the type
  // has changed.
  const document = useMemo(
    () => (orderData ? documentFromOffice(companyDB(), orderData, documentType) : undefined),
    [orderData, documentType],
  );
  // Runs again for each new set of order data, not on other renders. The download isn't awaited,
  // so the actions don't wait for it.
  useEffect(() => {
    // Updates the logo and footer for printing.
    if (orderData) downloadGeneralInfo();
  }, [orderData]);

  // Takes the document from the button that was pressed, so the wait for the answer can't switch
  // it to another one. Declining ends here.
  const openPdf = async (shown: OrderListObj) => {
    if (await isPdfWanted()) await openOrderPdf(shown, { route: 'OrderPDF' });
  };
  // Both flags count: the print button is missing when app_bt_printer is off, and also when
  // app_bt_printer_type is on.
  const hasPrinter = isOn(flags.app_bt_printer) && !isOn(flags.app_bt_printer_type);

  return (
    <ServerPageScreen
      {...watch}
      title={transferredTitle(texts, documentType)}
      address={listAddress}
      onMessage={(message) => {
        // Messages can be about other things. Those give no address and are ignored.
        const address = statementAddress(message);
        if (address) openStatement(address);
      }}
      actions={
        (document || orderId) && (
          <>
            {document && (
              <HeaderIcon
                name="picture-as-pdf"
                label={texts.share_pdf}
                disabled={isKeptInside(document)}
                onPress={() => openPdf(document)}
              />
            )}
            {document && hasPrinter && (
              <HeaderIcon
                name="print"
                label={pdfText('print')}
                onPress={() => withPrinter((printer) => printer.printOrderWithDoc(document))}
              />
            )}
            {orderId && <HeaderIcon name="share" onPress={() => shareProgress(orderId)} />}
          </>
        )
      }
    />
  );
};
