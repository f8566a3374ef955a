/** In multiples of the earth's gravity, which is included. */
export interface Acceleration {
  x: number;
  y: number;
  z: number;
}

/** Stronger than steps on the stairs. */
const MIN_STRENGTH = 1.8;
const MIN_TURNS = 3;
const MAX_PAUSE_MS = 700;

/**
 * Calls `onShake` when the phone is moved to and fro several times. A fall or a knock changes direction once at most.
 */
export function detectShake(onShake: () => void): (acceleration: Acceleration) => void {
  let last: Acceleration = { x: 0, y: 0, z: 0 };
  let lastTime = 0;
  let turns = 0;
  return ({ x, y, z }) => {
    if (Math.hypot(x, y, z) < MIN_STRENGTH) {
      return;
    }
    const now = Date.now();
    if (now - lastTime > MAX_PAUSE_MS) {
      turns = 0;
    } else if (x * last.x + y * last.y + z * last.z < 0) {
      turns += 1;
    }
    last = { x, y, z };
    lastTime = now;
    if (turns === MIN_TURNS) {
      turns = 0;
      onShake();
    }
  };
}
