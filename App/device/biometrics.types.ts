/** What the phone recognises its owner by. */
export const Biometry = { FACE_ID: 'FaceID', TOUCH_ID: 'TouchID', BIOMETRICS: 'Biometrics' } as const;
export type Biometry = (typeof Biometry)[keyof typeof Biometry];

export interface BiometricSensor {
  /** Absent when the phone has no sensor. */
  biometry?: Biometry;
  /** The sensor is there, but knows no face or finger yet. */
  isEmpty: boolean;
}

export interface Biometrics {
  findSensor: () => Promise<BiometricSensor>;
  /** Asks the owner to show herself; false when she cancels or isn't recognised. */
  confirm: (texts: { message: string; cancel: string }) => Promise<boolean>;
}
