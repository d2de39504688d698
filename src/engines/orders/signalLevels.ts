import { roundDecimal } from '#base/roundDecimal';
import { isUnclearPrice } from './isUnclearPrice';
import { parseStrictDecimal } from './parseStrictDecimal';
import type { SignalForm } from './SignalForm';

export interface SignalLevels {
  /** The lower and the higher end, when the signal names two entries. */
  readonly range: readonly [low: number, high: number] | null;
  readonly entry: number | null;
  /** Where its position begins: traded at once, at the market's price, wherever its entry was. */
  readonly start: number | null;
  /** Between which prices its position may begin. */
  readonly starts: readonly [low: number, high: number] | null;
  readonly stop: number | null;
  readonly targets: readonly number[];
  /** The first price that can't be read: nothing may be sent without what its writer meant. */
  readonly unclear: string | null;
}

/** How far around its entry a signal waits in a symmetric band while no tolerance is typed, in percent. */
const USUAL_TOLERANCE = 0.5;

/** The prices that a signal's form stands for. Next to the market's price, where that is known, more of them are unclear. */
export function signalLevels(form: SignalForm, market = 0): SignalLevels {
  const { dir, signalKind, sigRangeMode, sigEntryLo, sigEntryHi, sigEntry } = form;
  const ends = [sigEntryLo, sigEntryHi].map(parseStrictDecimal).filter((end) => end !== null);
  const [low, high] = ends.sort((a, b) => a - b);
  const range = low !== undefined && high !== undefined && low !== high ? ([low, high] as const) : null;

  function entryOfRange([from, to]: readonly [number, number]): number {
    if (signalKind === 'pending' && sigRangeMode === 'zona') return dir === 'long' ? to : from;
    return roundDecimal((from + to) / 2, 12);
  }
  function startsOf(start: number): readonly [low: number, high: number] {
    if (signalKind === 'oneshot') return [start, start];
    const [from, to] = range && sigRangeMode !== 'avg' ? range : [start, start];
    const isSymmetric = form.signalBand === 'symmetric' && !(range && sigRangeMode === 'zona');
    const away = isSymmetric ? (parseStrictDecimal(form.sigTolerance) ?? USUAL_TOLERANCE) / 100 : 0;
    return [from * (1 - away), to * (1 + away)];
  }
  const targetTexts = [form.sigTp1, form.sigTp2, form.sigTp3];
  const typed = [sigEntryHi, sigEntryLo, ...(range ? [] : [sigEntry]), form.sigSL, ...targetTexts];
  const entry = range ? entryOfRange(range) : parseStrictDecimal(sigEntry);
  const start = signalKind === 'pending' ? entry : market || null;
  return {
    range,
    entry,
    start,
    starts: start === null ? null : startsOf(start),
    stop: parseStrictDecimal(form.sigSL),
    targets: targetTexts.map(parseStrictDecimal).filter((price) => price !== null),
    unclear: typed.find((text) => isUnclearPrice(text, market)) ?? null,
  };
}
