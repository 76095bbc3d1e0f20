import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Texts } from '@/foundation/texts/UiTexts';
import { BarButton } from '@/widgets/ModalTopBar';
import { ScreenModal } from '@/widgets/ScreenModal';
import { space } from '@/widgets/theme';
import { SignatureField } from './SignatureField';
import { StarRating } from './StarRating';

interface SignatureProps {
  open: boolean;
  onClose: () => void;
  /** Called with the signature as a PNG in a data URL. */
  onSave: (signature: string) => void;
  language: Texts;
  showRating?: boolean;
  /** Called with one to five stars. */
  onFinishRating?: (rating: number) => void;
}

/** The drawing surface returns a short text when it is empty. */
const SHORTEST = 10;

/**
 * The customer signs on the screen. The signature is kept when the sheet closes: pass the document number as
 * `key`, so that the next document starts with an empty one.
 */
export const Signature = ({
  open,
  onClose,
  onSave,
  language,
  showRating = false,
  onFinishRating,
}: SignatureProps) => {
  const [strokes, setStrokes] = useState<readonly string[]>([]);
  const [picture, setPicture] = useState('');
  const [rating, setRating] = useState(0);

  const rate = (stars: number) => {
    setRating(stars);
    onFinishRating?.(stars);
  };

  return (
    <ScreenModal
      open={open}
      onClose={onClose}
      title={language.signature}
      actions={
        <BarButton
          text={language.done.toUpperCase()}
          disabled={picture.length < SHORTEST}
          onPress={() => onSave(picture)}
        />
      }
    >
      <View style={styles.page}>
        {showRating && <StarRating rating={rating} onRate={rate} />}
        <SignatureField
          title={language.sign_here}
          strokes={strokes}
          onStrokes={setStrokes}
          onPicture={setPicture}
        />
      </View>
    </ScreenModal>
  );
};

const styles = StyleSheet.create({
  page: { flexShrink: 1, padding: space.m, gap: space.s },
});
