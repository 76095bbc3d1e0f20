import { StyleSheet, View } from 'react-native';
import type { OrderListObj } from '@/documents/records';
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
      /** The saved document that products are scanned into; without one, they go into the cart. */
      order?: OrderListObj;
      /** Gets a scanned product of a stock transfer; the scanner stays open, and waits until it is dealt with. */
      onBarcodeRead?: (product: Row<'product_table'>) => Promise<void>;
      /** Gets the picture that was taken for a gallery. */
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

/** The phone's camera: it takes a picture for a gallery, else it scans barcodes. */
export const CameraView = () =>
  useScreen<'CameraView'>().getParam('toScanner') === FROM_GALLERY ? <PhotoCamera /> : <Scanner />;

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: 'black' } });
