import { LayoutConstants } from '#/foundation/theme/LayoutConstants';

const { TOUCH_SIZE } = LayoutConstants;

/** The style of the icons below a care act. */
export const interventionIconStyle = { width: TOUCH_SIZE, height: TOUCH_SIZE, justifyContent: 'center' } as const;
