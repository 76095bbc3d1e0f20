/*
 * Previews a sales document as a PDF and ties together sharing, printing, signing and the content
 * settings. `useOrderPdf` holds the state of the PDF, its signature and the link, while this
 * screen holds which dialog is open. Signing passes the signature to that hook, and closing the
 * settings makes the PDF again. Leaving with an unsent signature asks the user first.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { OrderListObj } from '@/documents/records';
import { ask, askWhich, tell } from '@/foundation/messages';
import { flags, isOn } from '@/foundation/state/flags';
import { useAskOnLeaving } from '@/navigation/useAskOnLeaving';
import { useHeader } from '@/navigation/useHeader';
import { useScreen } from '@/navigation/useScreen';
import { mailPdf } from '@/platform/mail';
import { shareFile } from '@/platform/share';
import { downloadGeneralInfo } from '@/server/sync/downloads';
import { companyDB } from '@/storage/files/companyDB';
import { HeaderIcon } from '@/widgets/HeaderIcon';
import { QrShareModal } from '@/widgets/QrShareModal';
import { useTexts } from '@/widgets/useTexts';
import { OrderPDFsetting } from '../contentSwitches/OrderPDFsetting';
import { withPrinter } from '../printer/withPrinter';
import { Signature } from '../signature/Signature';
import { PdfPages } from './PdfPages';
import { pdfExtra } from './pdfExtra';
import { pdfText } from './pdfTexts';
import { asksForRating, rateVisit } from './rateVisit';
import { ShareButton } from './ShareButton';
import { SigningBar } from './SigningBar';
import { useOrderPdf } from './useOrderPdf';

declare module '@/navigation/params' {
  interface ScreenParams {
    OrderPDF: {
      passedOrder: OrderListObj;
      /** The result of `getPDFTempltOptions`. */
      pdf_type?: string;
      /** The result of `getPDFitemOptions`. */
      lines?: string | false;
      selforder?: boolean;
      /** Creates a link for the customer's signature as soon as the PDF is ready. */
      shareSignature?: boolean;
      /**
       * Opens the share dialog as soon as the first PDF is ready.
       */
      autoShare?: boolean;
    };
  }
}

/** A sales document as a PDF, which can be shared, printed and signed. `openOrderPdf` opens it. */
export const OrderPDF = () => {
  const { getParam } = useScreen<'OrderPDF'>();
  const document = getParam('passedOrder');
  // The key gives each document its own component state, so a signature or link can't carry over
  // when `passedOrder` changes to another order.
  return document && <ShownDocument key={document.order_id} document={document} />;
};

const ShownDocument = ({ document }: { document: OrderListObj }) => {
  const texts = useTexts();
  const { getParam, goBack } = useScreen<'OrderPDF'>();
  // One value for both dialogs, so they can't be open together; undefined means neither.
  const [open, setOpen] = useState<'settings' | 'signature'>();
  const lines = getParam('lines');
  // `onFirst` uses `pdf`, the result of this very call. That works as long as the hook calls it
  // later, since `pdf` isn't yet assigned while the hook itself runs.
  const pdf = useOrderPdf(
    {
      document,
      lines,
      type: getParam('pdf_type', document.doc_type),
      isSelfOrder: getParam('selforder', false),
    },
    {
      onFirst: (path) => {
        if (getParam('autoShare')) shareFile(path, 'application/pdf', 'VTv2');
        if (getParam('shareSignature')) pdf.requestSignature();
      },
    },
  );
  const customer = companyDB().get('customer_table', document.cust_code);
  // A failed attempt hides the path, so an earlier file can't be shared in its place.
  const path = pdf.hasFailed ? undefined : pdf.path;

  // Without the customer's record the screen explains the problem and goes back once the message
  // is closed.
  useEffect(() => {
    if (!customer) tell(pdfText('no_customer')).then(goBack);
  }, [customer, goBack]);

  // Answering "no" gives true without sending anything. Answering "yes" gives the result of the
  // upload, so the answer then depends on how sending went.
  useAskOnLeaving(pdf.isUnsent, async () => {
    const answers = { yes: texts.save_lower, no: pdfText('leave') };
    return !(await ask(pdfText('signature_unsent'), answers)) || pdf.upload();
  });

  // The question about mail appears just for customers with an email address; for the others the
  // share dialog opens directly.
  const share = async () => {
    if (!path) return;
    const address = customer?.cust_email;
    const way = address
      ? await askWhich<'mail' | 'others'>(texts.share_doc, [
          { text: pdfText('mail'), answer: 'mail', style: 'cancel' },
          { text: pdfText('others'), answer: 'others' },
        ])
      : 'others';
    if (way === 'mail' && address) await mailPdf(path, address, 'VTv2');
    else await shareFile(path, 'application/pdf', 'VTv2');
  };
  // The download isn't awaited, so the settings open at once, also when the connection is slow.
  const openSettings = () => {
    setOpen('settings');
    downloadGeneralInfo();
  };
  // The switches are already stored by now, so the PDF is made again to take them in.
  const closeSettings = () => {
    setOpen(undefined);
    pdf.make();
  };

  // Needs the first flag on and the second one off; with both on, the print button is hidden.
  const hasPrinter = isOn(flags.app_bt_printer) && !isOn(flags.app_bt_printer_type);
  // While a new PDF is being made, the share button gets no path, because the old file no longer
  // matches the choices.
  useHeader({
    title: texts.preview,
    right: (
      <>
        <ShareButton path={pdf.isMaking ? undefined : path} onPress={share} />
        {hasPrinter && (
          <HeaderIcon
            name="print"
            label={pdfText('print')}
            onPress={() => withPrinter((printer) => printer.printOrderWithDoc(document, lines))}
          />
        )}
        <HeaderIcon name="tune" label={texts.preference} onPress={openSettings} />
      </>
    ),
  });

  // The pages get no path during making either, but the signing bar stays in place and is marked
  // busy instead. The QR dialog follows `pdf.link`: it opens when a link exists and closes through
  // `pdf.closeLink`.
  return (
    <View style={styles.screen}>
      <PdfPages path={pdf.isMaking ? undefined : path} hasFailed={pdf.hasFailed} onRetry={pdf.make} />
      {isOn(flags.app_show_doc_sign) && path && (
        <SigningBar
          texts={texts}
          isSigned={pdf.signature !== ''}
          isBusy={pdf.isMaking}
          onUndo={() => pdf.sign('')}
          onSave={pdf.upload}
          onRequest={pdf.requestSignature}
          onSign={() => setOpen('signature')}
        />
      )}
      <OrderPDFsetting
        willModalOpen={open === 'settings'}
        onBackClick={closeSettings}
        lang={texts}
        offered={pdfExtra(companyDB())}
      />
      <Signature
        open={open === 'signature'}
        language={texts}
        onClose={() => setOpen(undefined)}
        onSave={(signature) => {
          // The dialog closes first, so the preview is visible while the signature is handed over.
          setOpen(undefined);
          pdf.sign(signature);
        }}
        showRating={asksForRating()}
        onFinishRating={(stars) => rateVisit(companyDB(), document.checkin.at(-1), stars)}
      />
      <QrShareModal
        open={pdf.link !== undefined}
        data={pdf.link ?? ''}
        language={texts}
        hideLogo
        onClose={pdf.closeLink}
      />
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1 } });
