/*
 * Holds the path data of icons about dates and time, keyed by the names under which `Icons` offers
 * them.
 */
import type { Drawing } from './Drawing';

/**
 * `Calendar` uses both kinds of path: a stroked frame and a filled day of 4 by 4 points, from
 * (12.8, 13) to (16.8, 17).
 */
export const timeDrawings = {
  Calendar: {
    lines:
      'M5.5 5h13a1.5 1.5 0 0 1 1.5 1.5v12.5a1.5 1.5 0 0 1-1.5 1.5h-13a1.5 1.5 0 0 1-1.5-1.5v-12.5a1.5 1.5 0 0 1 1.5-1.5zM4 10h16M8 3v4M16 3v4',
    solid: 'M13.6 13h2.4a.8 .8 0 0 1 .8 .8v2.4a.8 .8 0 0 1-.8 .8h-2.4a.8 .8 0 0 1-.8-.8v-2.4a.8 .8 0 0 1 .8-.8z',
  },
  ClockRewind: {
    lines: 'M7.53 18.28A8.2 8.2 0 1 0 4.62 11.43M1.8 9.5l2.8 3.1 3-2.9M12.8 7.5V12l3 2',
  },
  Expire: {
    lines: 'M3.58 13.18A8.5 8.5 0 1 0 5.49 6.54M5 2.8v4h4M12 7.5V12l3 2',
  },
  HourGlass: {
    lines:
      'M6 3.5h12M6 20.5h12M7.5 3.5v3c0 1.1.5 2.1 1.3 2.8L12 12l3.2-2.7c.8-.7 1.3-1.7 1.3-2.8v-3M7.5 20.5v-3c0-1.1.5-2.1 1.3-2.8L12 12l3.2 2.7c.8.7 1.3 1.7 1.3 2.8v3',
    testID: 'hourglass',
  },
  Moon: {
    lines: 'M20 14.3A8.5 8.5 0 1 1 9.7 4 6.8 6.8 0 0 0 20 14.3z',
  },
} satisfies Record<string, Drawing>;
