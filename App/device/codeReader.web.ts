import { Asset } from 'expo-asset';
import type { PrepareCodeReader } from './codeReader.types';

/** By itself it would fetch its program from a public server. */
export const prepareCodeReader: PrepareCodeReader = async () => {
  const { prepareZXingModule } = await import('barcode-detector');
  prepareZXingModule({
    // The file has to be of the detector's own version, so its package isn't named among ours.
    overrides: { locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri },
  });
};
