import type { Verdict } from '#/core/http/judgeFailure';
import type { QueueObject, UnsentFile } from './queueObject';

const PATIENCE_MS = 15 * 60_000;

/**
 * Whether a change or file that failed will never get through. While the server, or a part of it, is out of order, all
 * waits and nothing is lost; but what still fails after others have got through for so long would fail for ever.
 */
export const isFinal = (verdict: Verdict, { passedOver }: QueueObject | UnsentFile): boolean =>
  verdict === 'refused' ||
  (verdict === 'disturbed' && passedOver !== undefined && passedOver.last - passedOver.first >= PATIENCE_MS);
