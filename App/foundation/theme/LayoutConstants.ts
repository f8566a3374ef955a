import { windowSize } from '#/device/windowSize';

const MINUTE_IN_SECONDS = 60;
const SECOND_IN_MILLISECONDS = 1000;
const TOUCH_SIZE = 48;

export const LayoutConstants = {
  SPACING: { NONE: 0, XXS: 1, XS: 5, S: 10, M: 15, L: 20, XL: 25, XXL: 30, XXXL: 50 },
  BORDER_RADIUS: { S: 5, M: 10, L: 15, XL: 50 },
  BORDER_WIDTH: { XS: 1, S: 2, M: 5, L: 10, XL: 15 },
  ICON_SIZE: { XXL: 95, XL: 65, LARGE: 40, REGULAR: 30, SMALL: 25, XS: 22, XXS: 18 },
  MARK_SIZE: { REGULAR: 32, L: 50, XXL: 120 },
  HEADER_HEIGHT: 60,
  /** The smallest height and width of anything that can be pressed. */
  TOUCH_SIZE,
  /** The style of a small icon that can be pressed. */
  TOUCH_AREA: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' } as const,
  /** Default options of every stack navigator: screens render their own header. */
  SCREEN_OPTIONS: { headerShown: false, gestureEnabled: true },
  FAB: { OFFSET: 30 },
  HIT_SLOP: { top: 5, bottom: 5, left: 15, right: 15 },
  KEYBOARD_INPUT_OFFSET: 100,
  VIEW_WIDTH: windowSize.width,
  VIEW_HEIGHT: windowSize.height,
  /** Milliseconds between an answer and the expansion of the next question. */
  EVALUATION_DELAY: 300,
  /** Minutes. */
  APP_LOCK_INTERVALS: [1, 15, 30, 60, 120],
  DURATION_IN_SECONDS: { MINUTE: MINUTE_IN_SECONDS },
  DURATION_IN_MILLISECONDS: {
    SECOND: SECOND_IN_MILLISECONDS,
    MINUTE: MINUTE_IN_SECONDS * SECOND_IN_MILLISECONDS,
  },
  /** The quick search for patients starts when the text is longer than this. */
  MIN_QUICK_SEARCH_LENGTH: 2,
  MAX_IMAGE_SIZE: 1000,
  BASE64_PREFIX: 'data:image/jpeg;base64,',
  EMPTY_VALUE: '/',
  PLAY_STORE_URL:
    process.env.EXPO_PUBLIC_PLAY_STORE_URL ?? 'https://play.google.com/store/apps/details?id=be.mireval.visitra',
  /** With this app the helpdesk can view the nurse's screen. */
  SPLASHTOP_URL:
    process.env.EXPO_PUBLIC_SPLASHTOP_URL ?? 'https://play.google.com/store/apps/details?id=com.splashtop.sos',
};
