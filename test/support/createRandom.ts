/** Random numbers from 0 to 1, which the printed seed repeats: `SEED=123 npx vitest run …`. */
export function createRandom(): () => number {
  const seed = Number(process.env.SEED ?? Date.now() % 1_000_000);
  console.log(`SEED=${seed} repeats the random times of this test`);
  let state = seed;
  return () => {
    // A linear congruential generator: poor for secrets, good enough to spread times.
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) >>> 0;
    return state / 2 ** 32;
  };
}
