/*
 * Turns the service's answer into a Fear & Greed reading that can be drawn without further checks,
 * whether or not a value has arrived.
 */
import { numberOrNull } from '#base/numberOrNull';
import { MISSING } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import type { MarketSentiment } from '#records/market';
import type { Tone } from '#ui/tone';

/**
 * Keys are lower case with single spaces, because a label is trimmed and lowered before the
 * lookup.
 */
const LABEL_KEYS: ReadonlyMap<string, string> = new Map([
  ['extreme fear', 'markets.fgExtremeFear'],
  ['fear', 'markets.fgFear'],
  ['neutral', 'markets.fgNeutral'],
  ['greed', 'markets.fgGreed'],
  ['extreme greed', 'markets.fgExtremeGreed'],
]);

/** The Fear & Greed index of the market. */
export interface FearGreed {
  readonly isKnown: boolean;
  /** 0 to 100; 50 while unknown. */
  readonly value: number;
  readonly label: string;
  readonly tone: Tone;
}

const UNKNOWN: FearGreed = { isKnown: false, value: 50, label: MISSING, tone: 'quiet' };

interface Answer {
  readonly data: MarketSentiment | undefined;
  readonly isError: boolean;
}

export function readFearGreed({ data, isError }: Answer): FearGreed {
  const value = numberOrNull(data?.fear_greed);
  // An error wins over a value that is still at hand, and so does an answer marked as loading.
  if (isError || value === null || data?.data_source === 'loading') return UNKNOWN;
  // A missing label goes through the lookup like a sent one, so it is translated too.
  const label = data?.fear_greed_label ?? 'Neutral';
  const key = LABEL_KEYS.get(label.trim().toLowerCase());
  // Both 40 and 60 are still "warn"; 39 is "bear" and 61 "bull".
  const tone = value < 40 ? 'bear' : value > 60 ? 'bull' : 'warn';
  return { isKnown: true, value, label: key ? translate(key) : label, tone };
}
