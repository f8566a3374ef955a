/*
 * Builds the text styles once, when the module loads, from a base size and the window's font
 * width, so a style doesn't follow a later change of the window.
 */
import { windowSize } from '#/device/windowSize';
import { FontFamily } from './FontFamily';

/**
 * At this width a size stays as it is; at 360, 14 becomes 14.2.
 */
const REFERENCE_WIDTH = 350;

/** Scales a size with the window's width, at half the rate. */
export const scaleFontSize = (size: number, windowWidth: number): number =>
  size + ((windowWidth / REFERENCE_WIDTH) * size - size) * 0.5;

const fontStyle = (size: number) => ({
  fontSize: scaleFontSize(size, windowSize.fontWidth),
  fontFamily: FontFamily.INTER_REGULAR,
  fontWeight: 'normal' as const,
});

export const Typography = {
  fontStyleHeader1: fontStyle(30),
  fontStyleHeader2: fontStyle(24),
  fontStyleHeader3: fontStyle(18),
  fontStyleHeader4: fontStyle(16),
  fontStyleHeader5: fontStyle(14),
  fontStyleBase: fontStyle(14),
  fontStyleSmall: fontStyle(12),
  fontStyleExtraSmall: fontStyle(10),
};
