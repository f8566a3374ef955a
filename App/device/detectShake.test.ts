import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { detectShake, type Acceleration } from './detectShake';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const SECONDS = 3;
const wave = (perSecond: number, strength: number) => (seconds: number) =>
  strength * Math.sin(2 * Math.PI * perSecond * seconds);
const SAMPLE_MS = 50;
const [shaking, fast, gentle] = [wave(3, 2.5), wave(5, 2.5), wave(4, 0.9)];
const step = (seconds: number) => Math.max(0, wave(2.6, 2)(seconds));

it.each<[string, (seconds: number) => Acceleration, boolean]>([
  ['to and fro', seconds => ({ x: shaking(seconds), y: 0, z: 1 }), true],
  ['fast', seconds => ({ x: fast(seconds), y: 0, z: 1 }), true],
  ['up and down', seconds => ({ x: 0, y: 1 + shaking(seconds) * 1.3, z: 0 }), true],
  ['gently', seconds => ({ x: gentle(seconds), y: 1, z: 0 }), false],
  ['by running', seconds => ({ x: 0, y: 1 + step(seconds), z: 0 }), false],
  ['by a knock on the table', seconds => ({ x: 0, y: 0, z: seconds === 1 ? 6 : seconds === 1.05 ? -4 : 1 }), false],
  ['by lying there', () => ({ x: 0, y: 0, z: 1 }), false],
])('a phone that moves %s counts as shaken: %s', (_, move, isShaken) => {
  const onShake = vi.fn<() => void>();
  const detect = detectShake(onShake);
  for (let ms = 0; ms < SECONDS * 1000; ms += SAMPLE_MS) {
    vi.setSystemTime(ms);
    detect(move(ms / 1000));
  }
  expect(onShake.mock.calls.length > 0).toBe(isShaken);
});
