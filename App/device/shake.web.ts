import { detectShake } from './detectShake';
import type { OnShake } from './shake.types';

const GRAVITY = 9.81;

export const onShake: OnShake = action => {
  const detect = detectShake(action);
  const handleMotion = ({ accelerationIncludingGravity }: DeviceMotionEvent) => {
    const { x, y, z } = accelerationIncludingGravity ?? {};
    detect({ x: (x ?? 0) / GRAVITY, y: (y ?? 0) / GRAVITY, z: (z ?? 0) / GRAVITY });
  };
  window.addEventListener('devicemotion', handleMotion);
  return () => window.removeEventListener('devicemotion', handleMotion);
};
