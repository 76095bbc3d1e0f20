/*
 * Puts a title and a clear button above the signature pad, while the parent holds the strokes and
 * the picture.
 */
import { StyleSheet, View } from 'react-native';
import { BarButton } from '@/widgets/ModalTopBar';
import { PlainText } from '@/widgets/PlainText';
import { shade, space, type } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { SignaturePad, type SignaturePadProps } from './SignaturePad';

/** The surface for a signature, with a title and a button to start again. */
export const SignatureField = ({ title, ...pad }: SignaturePadProps & { title: string }) => {
  const { strokes, onStrokes, onPicture } = pad;
  // Both must be reset. The pad reports a picture only after a stroke, so the parent would
  // otherwise keep the old signature and could still save it.
  const clear = () => {
    onStrokes([]);
    onPicture('');
  };
  return (
    <>
      <View style={styles.heading}>
        <PlainText style={styles.title}>{title}</PlainText>
        <BarButton text={useTexts().clear} disabled={strokes.length === 0} onPress={clear} />
      </View>
      <SignaturePad {...pad} />
    </>
  );
};

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: space.s },
  title: { ...type.body, flexShrink: 1, fontWeight: '600', color: shade.ink },
});
