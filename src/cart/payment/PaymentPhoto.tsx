/*
 * Attaches one picture to a payment, from the camera or the gallery. The component doesn't hold
 * the picture: it passes a data URL to onChange, and the photo that the parent gives back decides
 * whether the button for adding or the thumbnail is drawn. Deleting passes "", which brings the
 * button back.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { choose } from '@/foundation/messages';
import { device } from '@/platform/device';
import { pickPictures } from '@/platform/images';
import { Button } from '@/widgets/Button';
import { CameraModal } from '@/widgets/camera/CameraModal';
import { IconButton } from '@/widgets/IconButton';
import { ImagePreviewModal } from '@/widgets/pictures/ImagePreviewModal';
import { corner, shade, space, TOUCH } from '@/widgets/theme';
import { useTexts } from '@/widgets/useTexts';
import { paymentText } from './paymentTexts';

interface PaymentPhotoProps {
  /** As a data URL; "" without one. */
  photo: string;
  /**
   * Set for a paid payment: the photo can still be previewed, but not added or deleted.
   */
  isFixed: boolean;
  onChange: (photo: string) => void;
}

/**
 * Applies to pictures from the gallery only; the camera modal gets no quality from here.
 */
const QUALITY = device.os === 'ios' ? 0.5 : 0.7;

/** A photo of the customer's proof of payment. */
export const PaymentPhoto = ({ photo, isFixed, onChange }: PaymentPhotoProps) => {
  const texts = useTexts();
  const [isOpen, setOpen] = useState(false);

  const [usesCamera, setUsesCamera] = useState(false);

  // Both sources deliver bare base64. With the prefix it becomes a data URL, which an Image can
  // show and the payment can store as text.
  const keep = ({ base64 }: { base64: string }) => onChange(`data:image/png;base64,${base64}`);
  const pick = async () => {
    // Only the first picture counts. An empty list leaves the payment without a photo and calls
    // nothing.
    const [picture] = await pickPictures({ quality: QUALITY });
    if (picture) keep(picture);
  };
  // The two ways end differently: the gallery's work is awaited here, while the camera choice only
  // opens the modal, whose picture reaches keep later.
  const attach = async () => {
    const ways = [
      { text: paymentText('camera'), take: () => setUsesCamera(true) },
      { text: paymentText('gallery'), take: pick },
    ];
    // Without a choice there is no way to take, and the optional call does nothing.
    const way = await choose(paymentText('photo'), ways);
    await way?.take();
  };

  // The camera modal belongs to this branch, so it is mounted only while there is no photo.
  if (!photo) {
    return (
      <>
        <Button
          kind="secondary"
          icon="add-a-photo"
          text={paymentText('photo')}
          disabled={isFixed}
          onPress={attach}
        />
        <CameraModal open={usesCamera} onPicture={keep} onClose={() => setUsesCamera(false)} />
      </>
    );
  }
  return (
    <View style={styles.row}>
      <Image source={{ uri: photo }} resizeMode="cover" style={styles.thumb} />
      <IconButton
        name="visibility"
        aria-label={texts.preview}
        size={24}
        width={TOUCH}
        color={shade.accent}
        onClick={() => setOpen(true)}
      />
      {!isFixed && (
        <IconButton
          name="delete"
          aria-label={texts.delete}
          size={24}
          width={TOUCH}
          color={shade.danger}
          onClick={() => onChange('')}
        />
      )}
      <ImagePreviewModal
        imageList={[{ url: photo }]}
        triggerModal={isOpen}
        lang={texts}
        onShare={false}
        onClose={() => setOpen(false)}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  thumb: { width: 96, height: 96, borderRadius: corner.m, backgroundColor: shade.ground },
});
