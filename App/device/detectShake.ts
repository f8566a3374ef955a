/** In multiples of the earth's gravity, which is part of it. */
export interface Acceleration {
  x: number;
  y: number;
  z: number;
}

/** More than the steps of a nurse on the stairs. */
const STRONG = 1.8;
/** Few: Android tells the movement five times a second, and a hand turns more often. */
const ENOUGH_TURNS = 3;
const LONGEST_PAUSE_MS = 700;

/** Calls back when the phone is thrown to and fro, and then begins anew. A fall or a knock has one direction only. */
export function detectShake(onShake: () => void): (acceleration: Acceleration) => void {
  let last: Acceleration = { x: 0, y: 0, z: 0 };
  let lastTime = 0;
  let turns = 0;
  return ({ x, y, z }) => {
    if (Math.hypot(x, y, z) < STRONG) {
      return;
    }
    const now = Date.now();
    if (now - lastTime > LONGEST_PAUSE_MS) {
      turns = 0;
    } else if (x * last.x + y * last.y + z * last.z < 0) {
      turns += 1;
    }
    last = { x, y, z };
    lastTime = now;
    if (turns === ENOUGH_TURNS) {
      turns = 0;
      onShake();
    }
  };
}
