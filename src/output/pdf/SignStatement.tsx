/*
 * Lets a customer sign a statement, makes a second PDF with the signature and uploads that one.
 * Signature hands its result to sign, which starts usePdf and keeps the promise in newest; upload
 * waits for that promise before sending, whether the button or the question on leaving started it.
 * isSent tells the leaving check that the signature has already arrived.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask, notify, offerToRetry, tell } from '@/foundation/messages';
import { useAskOnLeaving } from '@/navigation/useAskOnLeaving';
import { useScreen } from '@/navigation/useScreen';
import { Button } from '@/widgets/Button';
import { LoadingView } from '@/widgets/LoadingView';
import { space } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { Signature } from '../signature/Signature';
import { PdfPages } from './PdfPages';
import { pdfText } from './pdfTexts';
import { type SignedPeriod, sendStatement, withSignature } from './signedStatement';
import { usePdf } from './usePdf';

interface SignStatementProps {
  path: string;
  html: string;
  period: SignedPeriod;
  onSent: (() => void) | undefined;
}

/** A statement that the customer signs on the screen, and that is then sent to the back office. */
export const SignStatement = ({ path, html, period, onSent }: SignStatementProps) => {
  const texts = useTexts();
  const { goBack } = useScreen();
  const signed = usePdf();
  const [isSigning, setIsSigning] = useState(false);
  // Both are refs because upload and the leaving check read them across awaits and must see the
  // latest value, not the one from their render.
  const newest = useRef<Promise<string | undefined>>(undefined);
  const isSent = useRef(false);

  const sign = async (signature: string) => {
    setIsSigning(false);
    // Each signature goes onto the unsigned html, so signing again replaces the earlier signature
    // instead of adding a second.
    newest.current = signed.make(() => ({
      html: withSignature(html, signature),
      fileName: `Statement-signed${Date.now()}`,
    }));
    if ((await newest.current) === 'failed') await tell(pdfText('not_made'), 'danger');
  };

  const upload = async (): Promise<boolean> => {
    // The user may leave before the signature is on the PDF.
    const made = await newest.current;
    // If the latest signing failed, the path that usePdf still holds is sent, if there is one; the
    // unsigned path is never used here.
    const file = made === 'failed' ? signed.path : made;
    if (!file) return false;
    LoadingView.show({
      title: texts.statement,
      message: pdfText('uploading'),
      button: 'OK',
    });
    const hasArrived = await sendStatement(file, period);
    LoadingView.dismiss();
    if (!hasArrived) return (await offerToRetry(pdfText('not_uploaded'), upload)) ?? false;
    notify(pdfText('uploaded'), { tone: 'info' });
    // Set before onSent, and so also before goBack, so that leaving from either doesn't ask about
    // the signature again.
    isSent.current = true;
    onSent?.();
    return true;
  };

  useAskOnLeaving(signed.path !== undefined || signed.isMaking, async () => {
    if (isSent.current) return true;
    const answers = { yes: pdfText('upload'), no: pdfText('leave') };
    // Choosing to leave gives true at once; choosing to upload gives the result of upload, which
    // is false if nothing was sent.
    return !(await ask(pdfText('signature_unsent'), answers)) || upload();
  });

  return (
    <View style={styles.screen}>
      <PdfPages path={signed.path ?? path} />
      <View style={styles.bar}>
        <Button
          text={pdfText('upload')}
          kind={signed.path ? 'primary' : 'secondary'}
          disabled={!signed.path || signed.isMaking}
          onPress={async () => {
            if (await upload()) goBack();
          }}
          style={styles.upload}
        />
        <Button
          text={pdfText('sign')}
          kind={signed.path ? 'secondary' : 'primary'}
          busy={signed.isMaking}
          onPress={() => setIsSigning(true)}
          style={styles.sign}
        />
      </View>
      <Signature open={isSigning} language={texts} onClose={() => setIsSigning(false)} onSave={sign} />
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { flexDirection: 'row', gap: space.s, padding: space.s },
  upload: { flex: 2 },
  sign: { flex: 3 },
});
