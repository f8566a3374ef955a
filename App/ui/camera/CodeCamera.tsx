import { lazy } from 'react';
import { prepareCodeReader } from '#/device/codeReader';

export interface ScannedCode {
  /** The name of its symbology. */
  type: string;
  isMatrixCode: boolean;
  text: string;
}

export interface CodeCameraProps {
  isLightOn: boolean;
  /** Runs for every code in sight, again and again. In a browser it stays the function of the first drawing. */
  onScanned: (code: ScannedCode) => void;
  onFailed: () => void;
}

/** The camera's picture, in which every kind of code is read. It is loaded when a scanner opens: most days none does. */
export const CodeCamera = lazy(async () => {
  const [{ CodeCameraView }] = await Promise.all([import('./CodeCameraView'), prepareCodeReader()]);
  return { default: CodeCameraView };
});
