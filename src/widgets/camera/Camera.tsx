import { CameraView } from 'expo-camera';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tell } from '@/foundation/messages';
import { inCurrentLanguage } from '@/foundation/texts/inCurrentLanguage';
import { prepareCamera } from '@/platform/camera';
import { EmptyState } from '../EmptyState';
import { shade } from '../theme';
import { useLatest } from '../useLatest';
import { useTexts } from '../useTexts';
import { cameraTexts } from './cameraTexts';
import { Shutter } from './Shutter';
import { type TakenPicture, takePicture } from './takePicture';

export interface CameraProps {
  /** Called several times a second while a code is in view. */
  onCode?: (code: string) => void;
  /** Adds a button that takes a picture. */
  onPicture?: (picture: TakenPicture) => void;
  /** JPEG quality from 0 to 1. Low by default, as pictures are sent as text within a request. */
  quality?: number;
}

const CODES = {
  barcodeTypes: [
    'ean13',
    'ean8',
    'upc_a',
    'upc_e',
    'code128',
    'code39',
    'code93',
    'itf14',
    'codabar',
    'qr',
    'datamatrix',
    'pdf417',
  ],
} as const;

/** Shows the back camera and reports scanned codes or a picture. */
export const Camera = ({ onCode, onPicture, quality = 0.1 }: CameraProps) => {
  const texts = useTexts();
  const own = inCurrentLanguage(cameraTexts);
  const camera = useRef<CameraView>(null);
  const [isAllowed, setIsAllowed] = useState<boolean>();
  // In browsers the camera keeps the callback that it was started with.
  const readCode = useLatest((code: string) => onCode?.(code));

  useEffect(() => {
    if (isAllowed !== undefined) return;
    let isShown = true;
    prepareCamera().then((answer) => isShown && setIsAllowed(answer));
    return () => {
      isShown = false;
    };
  }, [isAllowed]);

  const shoot = async () => {
    const picture = camera.current && (await takePicture(camera.current, quality));
    if (picture) onPicture?.(picture);
    else tell(own.failed, 'danger');
  };

  if (isAllowed === false) {
    return (
      <View style={[styles.place, styles.refused]}>
        <EmptyState
          icon="no-photography"
          text={own.refused}
          action={{ text: texts.retry, onPress: () => setIsAllowed(undefined) }}
        />
      </View>
    );
  }
  return (
    <View style={[styles.place, styles.dark]}>
      {isAllowed && (
        <CameraView
          ref={camera}
          facing="back"
          barcodeScannerSettings={onCode && { barcodeTypes: [...CODES.barcodeTypes] }}
          onBarcodeScanned={onCode && (({ data }) => readCode(data))}
          onMountError={() => setIsAllowed(false)}
          style={styles.place}
        />
      )}
      {isAllowed && onPicture && <Shutter label={own.take} onPress={shoot} />}
    </View>
  );
};

const styles = StyleSheet.create({
  place: { ...StyleSheet.absoluteFill },
  dark: { backgroundColor: 'black' },
  refused: { alignItems: 'center', justifyContent: 'center', backgroundColor: shade.paper },
});
