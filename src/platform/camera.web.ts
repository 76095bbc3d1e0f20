import { Asset } from 'expo-asset';
import { report } from './report';

/**
 * Loads the barcode decoder; the browser itself asks for the camera when it starts. By default, the decoder
 * would be downloaded from a public host and be missing offline.
 */
export const prepareCamera = async (): Promise<boolean> => {
  try {
    const { prepareZXingModule } = await import('barcode-detector');
    const { uri } = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm'));
    prepareZXingModule({ overrides: { locateFile: () => uri } });
  } catch (error) {
    // Taking pictures works without it.
    report(error, 'loading the barcode decoder');
  }
  return true;
};
