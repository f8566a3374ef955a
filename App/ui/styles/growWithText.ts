import { windowSize } from '#/device/windowSize';
import { scaleFontSize } from '#/foundation/theme/Typography';

const WIDEST_PHONE = 430;
const growth = scaleFontSize(1, windowSize.fontWidth) / scaleFontSize(1, WIDEST_PHONE);

/** The height of what holds text: as given on a phone, and on a tablet more by as much as its letters are larger. */
export const growWithText = (height: number): number => Math.round(height * Math.max(1, growth));
