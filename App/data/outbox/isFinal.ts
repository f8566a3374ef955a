import type { Verdict } from '#/core/http/judgeFailure';
import type { QueueObject, UnsentFile } from './queueObject';

const PATIENCE_MS = 15 * 60_000;

/**
 * Returns whether to give up on a change or file that failed. While the server is out of order, everything waits. But
 * if others have succeeded for a quarter of an hour and this one still fails, it would never succeed.
 */
export const isFinal = (verdict: Verdict, { passedOver }: QueueObject | UnsentFile): boolean =>
  verdict === 'refused' ||
  (verdict === 'unclear' && passedOver !== undefined && passedOver.last - passedOver.first >= PATIENCE_MS);
