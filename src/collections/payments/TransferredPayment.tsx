/*
 * Connects a server page to the PDF output. The hook's watch props go to the screen, and its data
 * holds the payment as JSON text, which is parsed on each render. The header offers the PDF icon
 * only while that parsing yields a payment.
 */
import { ServerPageScreen } from '@/dashboards/serverPages/ServerPageScreen';
import { staffPage } from '@/dashboards/serverPages/serverPages';
import { wv_Payment } from '@/foundation/constants/endpoints';
import { parseJson } from '@/foundation/helper/parseJson';
import { navigate } from '@/navigation/go';
import { isPdfWanted } from '@/output/pdf/isPdfWanted';
import type { PrintedPayment } from '@/output/pdf/paymentPdf';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { usePageData } from '@/widgets/officePage/usePageData';
import { useTexts } from '@/widgets/useTexts';

/** The transferred payments, on a page of the back office. A receipt can be made of the one that is open. */
export const TransferredPayment = () => {
  const texts = useTexts();
  const { data, watch } = usePageData('newviewPaymentPage.php', ['paymentData']);
  const payment = parseJson(data.paymentData) as PrintedPayment | undefined;

  const openPdf = async (paymentData: PrintedPayment) => {
    // The payment is an argument, so the PDF gets the one that was open when the icon was pressed,
    // even if the page changes during the wait.
    if (await isPdfWanted()) navigate('PaymentPDF', { paymentData });
  };
  return (
    <ServerPageScreen
      {...watch}
      title={texts.transferred_payment_title}
      address={() => staffPage(wv_Payment)}
      actions={
        payment && (
          <HeaderIcon name="picture-as-pdf" label={texts.share_pdf} onPress={() => openPdf(payment)} />
        )
      }
    />
  );
};
