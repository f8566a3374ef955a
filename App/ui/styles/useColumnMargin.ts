import { useScreenWidth } from './useScreenWidth';

/** As wide as lines stay readable. */
export const COLUMN_WIDTH = 640;

/** What the screen leaves on either side of the column: for what stands in it and yet covers the full width. */
export const useColumnMargin = (): number => Math.max(0, (useScreenWidth() - COLUMN_WIDTH) / 2);
