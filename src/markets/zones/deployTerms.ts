import type { TypedNumber } from '#base/TypedNumber';
import type { TimeframeCode } from '#records/units';
import type { ZoneRequest } from '#records/zones';
import type { FeedZone } from './feedZones';

/** Terms on which a zone is traded. */
export interface DeployTerms {
  readonly tf: TimeframeCode;
  readonly waitsForWick: boolean;
  readonly mode: ZoneRequest['tp_mode'];
  /** Single target, as a multiple of the risk. */
  readonly ratio: TypedNumber;
  /** Up to three targets. The third counts only with `hasThird`. */
  readonly targets: readonly TypedNumber[];
  readonly hasThird: boolean;
}

const NAMED: ReadonlyMap<string, TimeframeCode> = new Map<string, TimeframeCode>([
  ['D', 'D'],
  ['H1', '60'],
  ['1H', '60'],
  ['M60', '60'],
  ['H4', '240'],
  ['4H', '240'],
  ['M5', '5'],
  ['M15', '15'],
  ['D1', 'D'],
  ['1D', 'D'],
  ['W1', 'D'],
]);

/** Converts the feed's timeframe to one that zones can be traded on. */
export function normalizeZoneTf(text: string | null | undefined): TimeframeCode {
  const code = (text ?? '').toUpperCase();
  const named = NAMED.get(code);
  if (named) return named;
  const minutes = Number.parseInt(code, 10);
  if (Number.isNaN(minutes)) return '60';
  if (minutes >= 1440) return 'D';
  if (minutes >= 240) return '240';
  if (minutes >= 60) return '60';
  return minutes >= 15 ? '15' : '5';
}

/** Default terms for a zone. */
export const termsFor = ({ tf }: FeedZone): DeployTerms => ({
  tf: normalizeZoneTf(tf),
  waitsForWick: true,
  mode: 'fixed',
  ratio: 2,
  targets: [2, 3, 5],
  hasThird: false,
});

const isReward = (typed: TypedNumber): typed is number => typeof typed === 'number' && typed >= 1 && typed <= 10;

export const targetsOf = ({ targets, hasThird }: DeployTerms) => targets.slice(0, hasThird ? 3 : 2);

/** "1:2", or "1:2+1:3" for several targets. Null if a target is invalid or closer than the one before. */
export function rewardText(terms: DeployTerms): string | null {
  const rewards = terms.mode === 'fixed' ? [terms.ratio] : targetsOf(terms);
  if (!rewards.every(isReward)) return null;
  const isRising = rewards.every((reward, index) => reward >= (rewards[index - 1] ?? 0));
  return isRising ? rewards.map((reward) => `1:${reward}`).join('+') : null;
}

export function zoneRequest(zone: FeedZone, terms: DeployTerms, leverage: number): ZoneRequest | null {
  const { symbol, direction, zone_low, zone_high } = zone;
  const rr = rewardText(terms);
  const { tf, waitsForWick: wick_filter, mode: tp_mode } = terms;
  return rr === null ? null : { symbol, direction, zone_low, zone_high, tf, leverage, wick_filter, tp_mode, rr };
}
