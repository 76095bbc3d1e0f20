/*
 * Shows the document's header above a signature field and hands the finished picture to the
 * caller. The field reports strokes and picture separately, and both are held here until the check
 * button passes the picture to `onConfirm`. Sending it, and closing the view afterwards, is up to
 * the caller.
 */
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { SignatureField } from '@/output/signature/SignatureField';
import { IconButton } from '@/widgets/IconButton';
import { ScreenModal } from '@/widgets/ScreenModal';
import { shade, space, TOUCH } from '@/widgets/theme';
import type { DetailedDocument } from './DocDetails';
import { DocHeaderCard } from './DocHeaderCard';
import { statementText } from './statementTexts';

interface SignConfirmViewProps {
  documents: DetailedDocument;
  /**
   * While true, a spinner replaces the check button, so the signature can't be submitted a second
   * time from here.
   */
  isConfirming: boolean;
  onClose: () => void;
  /** Called with the signature as a data URL. */
  onConfirm: (imageData: string) => void;
}

/** Collects the customer's signature for a document. Must be mounted anew for each document. */
export const SignConfirmView = ({ documents, isConfirming, onClose, onConfirm }: SignConfirmViewProps) => {
  // This state and the picture start empty on mounting alone. If the mounted view were reused for
  // another document, it would keep the earlier signature and leave the check button enabled.
  const [strokes, setStrokes] = useState<readonly string[]>([]);
  // Empty until the field reports a picture, which keeps the check button disabled.
  const [imageData, setImageData] = useState('');
  const { code, date, amount, balance, type: kind } = documents;
  return (
    <ScreenModal
      open
      ignoresBack
      title={statementText('confirm')}
      onClose={onClose}
      actions={
        isConfirming ? (
          <ActivityIndicator color={shade.accent} style={styles.busy} />
        ) : (
          <IconButton
            name="check"
            size={24}
            width={TOUCH}
            disabled={imageData === ''}
            color={imageData === '' ? shade.line : shade.accent}
            onClick={() => onConfirm(imageData)}
          />
        )
      }
    >
      <DocHeaderCard code={code} date={date} amount={amount} balance={balance} type={kind} />
      <View style={styles.pad}>
        <SignatureField
          title={statementText('signature')}
          strokes={strokes}
          onStrokes={setStrokes}
          onPicture={setImageData}
        />
      </View>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  busy: { marginRight: space.m },
  pad: { flexShrink: 1, padding: space.m, gap: space.s },
});
