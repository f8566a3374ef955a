import { lazy } from 'react';
import { prepareCodeReader } from '#/device/codeReader';

export interface ScannedCode {
  /** The barcode format, such as "qr". */
  type: string;
  isMatrixCode: boolean;
  text: string;
}

export interface CodeCameraProps {
  isLightOn: boolean;
  /** Called repeatedly while a code is in view. A browser only calls the function of the first render. */
  onScanned: (code: ScannedCode) => void;
  onFailed: () => void;
}

/** A camera preview that reads barcodes and QR codes. Loaded lazily, because most days no scanner is opened. */
export const CodeCamera = lazy(async () => {
  const [{ CodeCameraView }] = await Promise.all([import('./CodeCameraView'), prepareCodeReader()]);
  return { default: CodeCameraView };
});
