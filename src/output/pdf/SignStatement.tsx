import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { notify, offerToRetry, tell } from '@/foundation/messages';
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
  onSent: () => void;
}

/** A statement that the customer signs on the screen, and that is then sent to the back office. */
export const SignStatement = ({ path, html, period, onSent }: SignStatementProps) => {
  const texts = useTexts();
  const signed = usePdf();
  const [isSigning, setIsSigning] = useState(false);

  const sign = async (signature: string) => {
    setIsSigning(false);
    const made = await signed.make(() => ({
      html: withSignature(html, signature),
      fileName: `Statement-signed${Date.now()}`,
    }));
    if (made === 'failed') await tell(pdfText('not_made'), 'danger');
  };

  const send = async (): Promise<void> => {
    if (!signed.path) return;
    LoadingView.show({
      title: texts.statement,
      message: pdfText('uploading'),
      button: 'OK',
    });
    const hasArrived = await sendStatement(signed.path, period);
    LoadingView.dismiss();
    if (!hasArrived) return offerToRetry(pdfText('not_uploaded'), send);
    notify(pdfText('uploaded'), { tone: 'info' });
    onSent();
  };

  return (
    <View style={styles.screen}>
      <PdfPages path={signed.path ?? path} />
      <View style={styles.bar}>
        <Button
          text={pdfText('upload')}
          kind={signed.path ? 'primary' : 'secondary'}
          disabled={!signed.path || signed.isMaking}
          onPress={send}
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
