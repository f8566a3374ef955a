/*
 * Holds the path data of arrows, chevrons and related signs. `satisfies` checks the shape of each
 * entry but keeps the exact names, from which `Icons` derives its keys.
 */
import type { Drawing } from './Drawing';

/**
 * Lower-case commands are relative and upper-case ones absolute: `ChevronDown` goes from (5.5, 9)
 * to (12, 15.5) and up to (18.5, 9). `TriangleDown` uses one path twice, so the round stroke
 * softens the corners of the filled shape.
 */
export const arrowDrawings = {
  ArrowLeft: {
    lines: 'M20 12H4M10.5 5.5L4 12l6.5 6.5',
  },
  ArrowRight: {
    lines: 'M4 12h16M13.5 5.5L20 12l-6.5 6.5',
  },
  ChevronDown: {
    lines: 'M5.5 9l6.5 6.5L18.5 9',
    testID: 'chevron-down',
  },
  ChevronLeft: {
    lines: 'M15 5.5L8.5 12l6.5 6.5',
  },
  ChevronRight: {
    lines: 'M9 5.5l6.5 6.5L9 18.5',
    testID: 'chevron-right',
  },
  ChevronUp: {
    lines: 'M5.5 15L12 8.5l6.5 6.5',
    testID: 'chevron-up',
  },
  TriangleDown: {
    lines: 'M8 10h8l-4 4.8z',
    solid: 'M8 10h8l-4 4.8z',
  },
  Merge: {
    lines: 'M5.5 20.5c0-5 6.5-4.8 6.5-9.5V4M18.5 20.5c0-5-6.5-4.8-6.5-9.5M7.5 8L12 3.5 16.5 8',
    testID: 'merge',
  },
  Download: {
    lines: 'M12 3.5V16M6.5 10.5L12 16l5.5-5.5M4.5 20.5h15',
  },
  Logout: {
    lines: 'M11 4.5h7A1.5 1.5 0 0 1 19.5 6v12a1.5 1.5 0 0 1-1.5 1.5h-7M3.5 12H14M10 8l4 4-4 4',
  },
  ExternalLink: {
    lines:
      'M19.5 14v5a1.5 1.5 0 0 1-1.5 1.5H5A1.5 1.5 0 0 1 3.5 19V6A1.5 1.5 0 0 1 5 4.5h5M14.5 3.5h6v6M20.5 3.5L11.5 12.5',
  },
} satisfies Record<string, Drawing>;
