import { CameraView, type BarcodeType } from 'expo-camera';
import { StyleSheet } from 'react-native';

import type { CodeCameraProps } from './CodeCamera';

const MATRIX_CODES = ['qr', 'datamatrix'] as const satisfies BarcodeType[];
const LINE_CODES = [
  'code128',
  'itf14',
  'pdf417',
  'code39',
  'code93',
  'codabar',
  'ean13',
  'ean8',
  'upc_a',
  'upc_e',
  'aztec',
] as const satisfies BarcodeType[];
// A constant, because a new object would restart the camera.
const SETTINGS = { barcodeTypes: [...MATRIX_CODES, ...LINE_CODES] };

export const CodeCameraView = ({ isLightOn, onScanned, onFailed }: CodeCameraProps) => (
  <CameraView
    style={styles.picture}
    enableTorch={isLightOn}
    barcodeScannerSettings={SETTINGS}
    // On Android, `data` is formatted for display. `raw` is the code's actual content.
    onBarcodeScanned={({ type, data, raw = data }) =>
      onScanned({ type, isMatrixCode: MATRIX_CODES.some(name => name === type), text: raw })
    }
    onMountError={onFailed}
  />
);

const styles = StyleSheet.create({ picture: { flex: 1 } });
