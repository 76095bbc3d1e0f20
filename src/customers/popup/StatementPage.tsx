/*
 * Shows a customer's statement and opens each PDF it produces in a viewer. The path in state both
 * opens the viewer and names the file to delete when it closes.
 */
import { useState } from 'react';
import { CustomerStatement } from '@/collections/statements/CustomerStatement';
import { PDFViewerModal } from '@/output/pdf/PDFViewerModal';
import { deleteFile } from '@/platform/files';

/** A customer's statement, with its PDFs shown above the pop-up. */
export const StatementPage = ({ custCode }: { custCode: string }) => {
  const [path, setPath] = useState<string>();
  // The path must be read before it is cleared, or the file would stay on the device.
  const close = () => {
    if (path) deleteFile(path);
    setPath(undefined);
  };
  return (
    <>
      <CustomerStatement
        fromGlobalCustomer
        customer={{ cust_code: custCode }}
        onPdf={(pdf) => setPath(pdf.path)}
      />
      <PDFViewerModal open={path !== undefined} pdfPath={path} onDismiss={close} />
    </>
  );
};
