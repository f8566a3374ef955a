import type { WindowSize } from './windowSize.types';

const PHONE = { width: 360, height: 800 };
// A desktop window is several phones wide; text scaled to all of it would be huge.
const WIDEST_PHONE = 430;

const hasWindow = typeof window !== 'undefined' && window.innerWidth > 0;
const { width, height } = hasWindow ? { width: window.innerWidth, height: window.innerHeight } : PHONE;

export const windowSize: WindowSize = { width, height, fontWidth: Math.min(width, WIDEST_PHONE) };
