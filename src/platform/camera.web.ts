import { Asset } from 'expo-asset';
import { report } from './report';

/**
 * Gets the decoder of barcodes ready; the browser itself asks for the camera when it starts. Left alone,
 * the decoder would be fetched from a public host, and not at all without a connection.
 */
export const prepareCamera = async (): Promise<boolean> => {
  try {
    const { prepareZXingModule } = await import('barcode-detector');
    const { uri } = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm'));
    prepareZXingModule({ overrides: { locateFile: () => uri } });
  } catch (error) {
    // Pictures can be taken without it.
    report(error, 'loading the barcode decoder');
  }
  return true;
};
