import { MessageBox } from '@/foundation/state/MessageBox';
import { pdfText } from '@/output/pdf/pdfTexts';
import { getAgingReportFile } from '@/server/pages/statements';
import { navigate } from '@/shell/navigation/go';

const MARK = 'statement_id:';

/** The address of a statement that a page posts. Files of the device are none of a page's business. */
export const statementAddress = (message: string): string | undefined => {
  const [, address = ''] = message.split(MARK);
  return /^https?:\/\//i.test(address.trim()) ? address.trim() : undefined;
};

/** Shows the statement as a PDF. */
export const openStatement = async (address: string): Promise<void> => {
  const pdfPath = await getAgingReportFile(address);
  if (pdfPath) navigate('PDFViewer', { pdfPath });
  else await MessageBox.show(pdfText('not_made'), 'danger');
};
