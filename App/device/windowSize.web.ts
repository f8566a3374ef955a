import type { WindowSize } from './windowSize.types';

const PHONE = { width: 360, height: 800 };
const WIDEST_PHONE = 430;
const WIDEST_TABLET = 1024;

const hasWindow = typeof window !== 'undefined' && window.innerWidth > 0;
const { width, height } = hasWindow ? { width: window.innerWidth, height: window.innerHeight } : PHONE;
const shortSide = Math.min(width, height);

// A desktop window is several phones wide and read from further away: text scaled to all of it would be huge.
const isDesktop =
  shortSide > WIDEST_TABLET || (width > height && !globalThis.matchMedia?.('(pointer: coarse)').matches);

export const windowSize: WindowSize = {
  width,
  height,
  fontWidth: isDesktop ? Math.min(shortSide, WIDEST_PHONE) : shortSide,
};
