import { isRecent } from '#base/isRecent';
import { numberOrNull } from '#base/numberOrNull';
import { positiveOrNull } from '#base/positiveOrNull';
import { serviceNow, UNCERTAINTY_MS } from '#core/http/serviceClock';
import type { AllTickers, Ticker } from '#records/market';
import { toMs } from '#records/units';

/** Fields of a query result that tell whether its data can still be trusted. */
interface Answered<Answer> {
  readonly data: Answer | undefined;
  readonly status: string;
  readonly dataUpdatedAt: number;
}

type Result<Answer> = Answered<Answer> | null | undefined;

const PRICE_MAX_AGE_MS = 60_000;
/** Three times the pause between two polls of a ticker: a dropout of a few seconds makes no price unknown. */
export const CURRENT_FOR_MS = 15_000;

export function isQueryFresh(result: Result<unknown>, maxAgeMs = PRICE_MAX_AGE_MS, now = Date.now()): boolean {
  if (!result || result.dataUpdatedAt === 0) return false;
  return isRecent(result.dataUpdatedAt, result.status === 'error' ? CURRENT_FOR_MS : maxAgeMs, now);
}

/** Also checks the snapshot's own time, since the service may have sent an old one. */
export function isTickersSnapshotFresh(
  result: Result<Partial<AllTickers>>,
  maxAgeMs: number,
  maxDataAgeMs: number,
): boolean {
  if (!isQueryFresh(result, maxAgeMs)) return false;
  const at = numberOrNull(result?.data?.at);
  if (at === null) return true;
  const age = serviceNow() - toMs(at);
  return age >= -UNCERTAINTY_MS && age <= maxDataAgeMs;
}

export const freshLastPrice = (result: Result<Ticker>, now = Date.now()): number | null =>
  isQueryFresh(result, PRICE_MAX_AGE_MS, now) ? positiveOrNull(result?.data?.last_price) : null;
