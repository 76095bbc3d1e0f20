/*
 * Creates the PDF of one transfer from the stored template, its two pictures and the transfer's
 * details. The loading view covers the work from reading the pictures to the conversion.
 */
import { tell } from '@/foundation/messages';
import { currentLanguage } from '@/foundation/state/currentLanguage';
import { convert } from '@/output/pdf/convert';
import { readPicture } from '@/output/pdf/readPicture';
import { report } from '@/platform/report';
import { v3db_getLoginInfo } from '@/storage/access/reads';
import { v3db_getPdfImage } from '@/storage/access/readsForPrinting';
import { asText, type ServerRecord } from '@/storage/access/toRow';
import { companyDB } from '@/storage/files/companyDB';
import { LoadingView } from '@/widgets/LoadingView';
import { stockTransferPdf } from './stockTransferPdf';
import { transferText } from './transferTexts';

/**
 * Returns the path of the PDF, or "" if it can't be created. Only a missing template is reported here; the
 * caller reports other failures.
 */
export const generateHtmlPerStockTransfer = async (transfer: ServerRecord): Promise<string> => {
  // Checked before the loading view opens, so this exit has nothing to dismiss.
  const template = v3db_getPdfImage('st_transfer');
  if (!template) {
    await tell(transferText('no_template'));
    return '';
  }
  const { processing, ok } = currentLanguage.language();
  LoadingView.show({ title: processing, message: asText(transfer.st_code), button: ok });
  try {
    const [header, footer] = await Promise.all([
      readPicture(template.pdf_header),
      readPicture(template.pdf_footer),
    ]);
    // Throwing sends an incomplete input down the same path as a failed conversion: it is logged
    // and the result is an empty path.
    if (!header || !footer || !Array.isArray(transfer.details))
      throw new Error('Parts of the PDF are missing');
    const source = stockTransferPdf(companyDB(), transfer, {
      template,
      login: v3db_getLoginInfo(),
      header,
      footer,
    });
    // Awaited inside the `try`, so a failed conversion is caught and the loading view stays until
    // the file is ready.
    return (await convert(source)).filePath;
  } catch (error) {
    report(error, 'creating the PDF of a stock transfer');
    return '';
  } finally {
    // Runs after success and failure alike, otherwise the view would stay over the screen.
    LoadingView.dismiss();
  }
};
