import { roundDecimal } from '#base/roundDecimal';
import { firstReached } from './firstReached';
import { isFarOff } from './isFarOff';
import { isUnclearPrice } from './isUnclearPrice';
import { parseStrictDecimal } from './parseStrictDecimal';
import type { SignalForm } from './SignalForm';

export interface SignalLevels {
  /** Lower and higher end, if the signal has two entries. */
  readonly range: readonly [low: number, high: number] | null;
  readonly entry: number | null;
  /** Price at which the position opens: where its band is reached, or the market price if it is traded at once. */
  readonly start: number | null;
  /** Lowest and highest price at which the position may open. */
  readonly starts: readonly [low: number, high: number] | null;
  readonly stop: number | null;
  readonly targets: readonly number[];
  /** Price beside which stop and targets are read: the market's, or the entry while that is unknown. 0 without both. */
  readonly near: number;
  /** The first typed text that is no clear price, with the price beside which it was read. Then nothing is sent. */
  readonly unclear: { readonly text: string; readonly near: number } | null;
}

/**
 * Distance from the entry, in percent, within which a signal with a symmetric band waits, unless another tolerance is
 * typed.
 */
const USUAL_TOLERANCE = 0.5;

/**
 * Prices that a signal may have, as multiples of the market's. A pasted text has other numbers, too: "3 150" is one price,
 * and "close in 3 parts" none. What is wrongly read from them mostly lies outside. Targets may be several times as high.
 */
const LIKELY = [1 / 3, 10] as const;

/**
 * Price beside which a target is read. "145,810" beside 138 may be one target or two, so there no price shows what is
 * meant.
 */
export function nearTarget(text: string, near: number): number {
  const isLikely = (part: string) => !isFarOff(Number(part), near, LIKELY);
  return /^\s*\d{1,3},\d{3}\s*$/.test(text) && text.split(',').every(isLikely) ? 0 : near;
}

/** Prices of a signal's form. Those too far from the market, or from the entry while that is unknown, are unclear. */
export function signalLevels(form: SignalForm, market = 0): SignalLevels {
  const { dir, signalKind, sigRangeMode, sigEntryLo, sigEntryHi, sigEntry, sigTolerance } = form;
  const ends = [sigEntryLo, sigEntryHi].map((text) => parseStrictDecimal(text, market)).filter((end) => end !== null);
  const [low, high] = ends.sort((a, b) => a - b);
  const range = low !== undefined && high !== undefined && low !== high ? ([low, high] as const) : null;

  function entryOfRange([from, to]: readonly [number, number]): number {
    if (signalKind === 'pending' && sigRangeMode === 'zona') return firstReached(dir, from, to);
    return roundDecimal((from + to) / 2, 12);
  }
  const isSymmetric =
    signalKind === 'pending' && form.signalBand === 'symmetric' && !(range && sigRangeMode === 'zona');
  const away = isSymmetric ? (parseStrictDecimal(sigTolerance) ?? USUAL_TOLERANCE) / 100 : 0;
  const around = (low: number, high: number) => [low * (1 - away), high * (1 + away)] as const;
  const entry = range ? entryOfRange(range) : parseStrictDecimal(sigEntry, market);
  const near = market || (entry ?? 0);
  const targets = [form.sigTp1, form.sigTp2, form.sigTp3].map((text) => ({ text, near: nearTarget(text, near) }));
  const typed = [
    ...[sigEntryHi, sigEntryLo, range ? '' : sigEntry, form.sigSL].map((text) => ({ text, near })),
    ...targets,
    // The tolerance is no price.
    { text: isSymmetric ? sigTolerance : '', near: 0 },
  ];
  const planned = signalKind === 'pending' ? entry : market || null;
  const wide = signalKind === 'pending' && sigRangeMode !== 'avg' ? range : null;
  return {
    range,
    entry,
    start: planned && firstReached(dir, ...around(planned, planned)),
    starts: planned === null ? null : around(...(wide ?? [planned, planned])),
    stop: parseStrictDecimal(form.sigSL, near),
    near,
    targets: targets.map(({ text, near }) => parseStrictDecimal(text, near)).filter((price) => price !== null),
    unclear: typed.find(({ text, near }) => isUnclearPrice(text, near, LIKELY)) ?? null,
  };
}
