export const Biometry = { FACE_ID: 'FaceID', TOUCH_ID: 'TouchID', BIOMETRICS: 'Biometrics' } as const;
export type Biometry = (typeof Biometry)[keyof typeof Biometry];

export interface BiometricSensor {
  /** Absent when the phone has no sensor. */
  biometry?: Biometry;
  /** There is a sensor, but no face or finger is enrolled. */
  isEmpty: boolean;
}

export interface Biometrics {
  findSensor: () => Promise<BiometricSensor>;
  /** Returns false when she cancels or isn't recognised. */
  confirm: (texts: { message: string; cancel: string }) => Promise<boolean>;
}
