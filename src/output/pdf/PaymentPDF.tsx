/*
 * Makes a payment's receipt when the screen opens, then shows it and offers it for sharing.
 * `receiptOf` collects the customer, the sheet and the pictures from the company database,
 * `paymentPdf` builds the document, and `usePdf` tracks its progress.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { companyDB } from '@/storage/files/companyDB';
import { activeSalesperson } from '@/storage/files/companyList';
import { useLatest } from '@/widgets/useLatest';
import { PdfPages } from './PdfPages';
import { type PrintedPayment, paymentPdf } from './paymentPdf';
import { htmlIn, pdfExtra } from './pdfExtra';
import { choosePaymentSheet } from './pdfTemplates';
import { readPicture } from './readPicture';
import { ShareButton } from './ShareButton';
import { usePdf } from './usePdf';

declare module '@/navigation/params' {
  interface ScreenParams {
    PaymentPDF: { paymentData: PrintedPayment };
  }
}

const receiptOf = async (payment: PrintedPayment) => {
  const db = companyDB();
  const general = db.from('generalInfo_table').first();
  // Header and template are chosen by salesperson and customer. If there is no general info, the
  // choice is made from an empty list and an empty header.
  const { header, template } = choosePaymentSheet(
    general?.extraHeaderFooter ?? [],
    { salesperson: activeSalesperson(), customer: payment.cust_code },
    general?.pdf_header ?? '',
  );
  return paymentPdf(payment, {
    customer: db.get('customer_table', payment.cust_code),
    template,
    row: htmlIn(pdfExtra(db), 'payment_row'),
    header: await readPicture(header),
  });
};

/** The official receipt of a payment as a PDF. */
export const PaymentPDF = () => {
  const payment = useScreen<'PaymentPDF'>().getParam('paymentData');
  const pdf = usePdf();
  // Does nothing without a payment. A retry calls this too and passes `receiptOf` again, so the
  // data is collected anew.
  const make = useLatest(async () => payment && pdf.make(() => receiptOf(payment)));
  useEffect(() => {
    make();
  }, [make]);

  // After a failure the share button gets no path, even if an earlier attempt left one.
  const path = pdf.hasFailed ? undefined : pdf.path;
  useHeader({ right: <ShareButton path={path} /> });
  return (
    <View style={styles.screen}>
      <PdfPages path={path} hasFailed={pdf.hasFailed} onRetry={make} />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
