import { StyleSheet, View } from 'react-native';
import type { SavedHeader } from '@/documents/records';
import { type FROM_CART, FROM_GALLERY, type FROM_STOCKTRANSFER } from '@/foundation/constants/values';
import { useScreen } from '@/navigation/useScreen';
import { CameraBar } from '@/products/scanner/CameraBar';
import { Scanner } from '@/products/scanner/Scanner';
import type { Row } from '@/storage/schema/tables';
import { Camera } from '@/widgets/camera/Camera';
import type { TakenPicture } from '@/widgets/camera/takePicture';

declare module '@/navigation/params' {
  interface ScreenParams {
    CameraView: {
      toScanner: typeof FROM_CART | typeof FROM_STOCKTRANSFER | typeof FROM_GALLERY;
      /** The saved document to which scanned products are added; the cart by default. */
      order?: SavedHeader;
      /**
       * Called with each product scanned for a stock transfer. The scanner pauses until the promise resolves.
       */
      onBarcodeRead?: (product: Row<'product_table'>) => Promise<void>;
      /** Called with the picture taken for a gallery. */
      onGoBack?: (picture: TakenPicture) => void;
    };
  }
}

const PhotoCamera = () => {
  const { getParam, goBack } = useScreen<'CameraView'>();
  return (
    <View style={styles.screen}>
      <Camera
        onPicture={(picture) => {
          getParam('onGoBack')?.(picture);
          goBack();
        }}
      />
      <CameraBar />
    </View>
  );
};

/** Takes pictures for a gallery, or scans barcodes. */
export const CameraView = () =>
  useScreen<'CameraView'>().getParam('toScanner') === FROM_GALLERY ? <PhotoCamera /> : <Scanner />;

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
