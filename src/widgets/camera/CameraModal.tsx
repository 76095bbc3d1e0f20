/*
 * Wraps the camera in a modal that closes itself after one picture. The camera is rendered only
 * while `open` is true, so it doesn't run behind a closed modal.
 */
import { StyleSheet, View } from 'react-native';
import { ScreenModal } from '../ScreenModal';
import { useTexts } from '../useTexts';
import { Camera, type CameraProps } from './Camera';
import type { TakenPicture } from './takePicture';

interface CameraModalProps extends Pick<CameraProps, 'quality'> {
  open: boolean;
  onPicture: (picture: TakenPicture) => void;
  onClose: () => void;
}

/** Takes one picture over an open window. Screens use the route `Camera`. */
export const CameraModal = ({ open, quality, onPicture, onClose }: CameraModalProps) => (
  <ScreenModal open={open} onClose={onClose} title={useTexts().camera}>
    <View style={styles.place}>
      {open && (
        <Camera
          quality={quality}
          onPicture={(picture) => {
            onPicture(picture);
            // Reached only after a successful picture; after a failure the modal stays open for
            // another try.
            onClose();
          }}
        />
      )}
    </View>
  </ScreenModal>
);

const styles = StyleSheet.create({ place: { flex: 1 } });
