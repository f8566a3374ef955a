import { useScreenWidth } from './useScreenWidth';

/** The width up to which lines are easy to read. */
export const COLUMN_WIDTH = 640;

/** Returns the space on either side of the column, for components that are as wide as the screen. */
export const useColumnMargin = (): number => Math.max(0, (useScreenWidth() - COLUMN_WIDTH) / 2);
