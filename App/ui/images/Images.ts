/*
 * Gathers bundled pictures under fixed names. The paths are written out in full, because the
 * bundler resolves `require` at build time and can't follow a computed path.
 */
import type { ImageSourcePropType } from 'react-native';
import type { EidReader } from '#/foundation/codes/EidReader';

type Pictures<Name extends string> = Record<Name, ImageSourcePropType>;

/**
 * Keyed by the members of `EidReader`, so a reader that is added there doesn't compile until it
 * has a picture here.
 */
const eidReader: Pictures<keyof typeof EidReader> = {
  BR301: require('#/Assets/Images/reader-br301.webp'),
  BLE: require('#/Assets/Images/reader-ble.webp'),
  BLEv2: require('#/Assets/Images/reader-ble-v2.webp'),
  BLEv2_external: require('#/Assets/Images/reader-ble-v2-external.webp'),
};

/**
 * `BristolOptionList` takes these by position, so they must stay in the order of type 1 to 7.
 */
const bristol: Pictures<`type${1 | 2 | 3 | 4 | 5 | 6 | 7}`> = {
  type1: require('#/Assets/Images/bristol-type-1.png'),
  type2: require('#/Assets/Images/bristol-type-2.png'),
  type3: require('#/Assets/Images/bristol-type-3.png'),
  type4: require('#/Assets/Images/bristol-type-4.png'),
  type5: require('#/Assets/Images/bristol-type-5.png'),
  type6: require('#/Assets/Images/bristol-type-6.png'),
  type7: require('#/Assets/Images/bristol-type-7.png'),
};

export const Images = {
  login_background: require('#/Assets/Images/login-background.webp') as ImageSourcePropType,
  eid_reader: eidReader,
  bristol,
};
