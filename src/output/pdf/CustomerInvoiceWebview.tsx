/*
 * Shows an invoice on a back office page and makes a PDF from the data that this page delivers.
 * `usePageData` supplies `invoiceData`, `readInvoice` turns it into an invoice, and the header
 * then offers the PDF button. Pressing it asks for confirmation before `pdfOf` gathers the
 * remaining details and `openPdf` receives the result.
 */
import { wv_InvoiceDetails } from '@/foundation/constants/endpoints';
import { runtime } from '@/foundation/state/flags';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { pageAddress } from '@/server/pages/client';
import { companyDB } from '@/storage/files/companyDB';
import { activeCompany, activeUsername } from '@/storage/files/companyList';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { OfficePage } from '@/widgets/officePage/OfficePage';
import { usePageData } from '@/widgets/officePage/usePageData';
import { useTexts } from '@/widgets/useTexts';
import { printedCompany } from '../printedDocument';
import type { PdfSource } from './convert';
import { invoicePdf, type OfficeInvoice, readInvoice } from './invoicePdf';
import { isPdfWanted } from './isPdfWanted';
import { openPdf } from './openPdf';
import { readPicture } from './readPicture';

declare module '@/navigation/params' {
  interface ScreenParams {
    /** `type` is the back office's name for the document: "Invoice", "Debit" … */
    CustomerInvoiceWebview: { custCode: string; invoiceCode: string; type: string };
  }
}

/**
 * Company, user and logo are looked up when the PDF is requested, not when the screen opens.
 * `invoicePdf` runs after the logo has been read.
 */
const pdfOf = async (invoice: OfficeInvoice, type: string | undefined): Promise<PdfSource> =>
  invoicePdf(invoice, {
    type,
    company: printedCompany(companyDB()),
    username: activeUsername(),
    logo: await readPicture(runtime.logo),
  });

/** An invoice on its back office page, with an option to make it a PDF. */
export const CustomerInvoiceWebview = () => {
  const texts = useTexts();
  const { getParam } = useScreen<'CustomerInvoiceWebview'>();
  const type = getParam('type');
  // `watch` has to be spread onto the `OfficePage` below, which connects the page to `data`.
  const { data, watch } = usePageData('invoice_details.php', ['invoiceData']);
  const invoice = readInvoice(data.invoiceData);

  // Takes the invoice as a parameter, so the button passes the one it was drawn with, which can't
  // be undefined. `openPdf` gets the promise itself and not its result.
  const sharePdf = async (shown: OfficeInvoice) => {
    if (await isPdfWanted()) await openPdf(pdfOf(shown, type));
  };
  // Without a readable invoice there is no button, since there would be nothing to convert.
  useHeader({
    title: texts.inv_dtl,
    right: invoice && (
      <HeaderIcon name="picture-as-pdf" label={texts.share_pdf} onPress={() => sharePdf(invoice)} />
    ),
  });
  return (
    <OfficePage
      {...watch}
      address={pageAddress(wv_InvoiceDetails, {
        invoiceCode: getParam('invoiceCode'),
        client: activeCompany(),
        custCode: getParam('custCode'),
        docType: type,
      })}
    />
  );
};
