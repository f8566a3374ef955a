import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

const { TOUCH_SIZE } = LayoutConstants;

/** Of the icons under an act. */
export const interventionIconStyle = { width: TOUCH_SIZE, height: TOUCH_SIZE, justifyContent: 'center' } as const;
