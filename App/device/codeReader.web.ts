import { Asset } from 'expo-asset';
import type { PrepareCodeReader } from './codeReader.types';

/** Without this, the barcode reader would download its WebAssembly file from a public server. */
export const prepareCodeReader: PrepareCodeReader = async () => {
  const { prepareZXingModule } = await import('barcode-detector');
  prepareZXingModule({
    // Must be the reader's own version, so `zxing-wasm` isn't in our package.json.
    overrides: { locateFile: () => Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm')).uri },
  });
};
