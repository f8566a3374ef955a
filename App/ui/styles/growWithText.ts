import { windowSize } from '#/device/windowSize';
import { scaleFontSize } from '#/foundation/theme/Typography';

const WIDEST_PHONE = 430;
const growth = scaleFontSize(1, windowSize.fontWidth) / scaleFontSize(1, WIDEST_PHONE);

/** Scales a height with the font size, which is larger on a tablet than on a phone. */
export const growWithText = (height: number): number => Math.round(height * Math.max(1, growth));
