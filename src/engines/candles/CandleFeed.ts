import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { mergeCandles } from './mergeCandles';

/**
 * The candles of one pair and timeframe, as answers, live bars and older pages make them known. Nothing that comes late
 * or twice takes away what is known already.
 */
export class CandleFeed {
  /** Oldest first. Another list after every change. */
  candles: readonly Candle[] = [];
  /** Whether candles may be missing between the last ones, so that they have to be asked for. */
  hasHole = true;
  readonly #seconds: number;
  #isAnswered = false;
  /** The newest candle that an answer had. Up to there none is missing, however far apart two of them lie. */
  #answeredTo: UnixSeconds = Number.NEGATIVE_INFINITY;
  /** From this candle on each was heard live to its end. */
  #heardFrom: UnixSeconds = Number.POSITIVE_INFINITY;

  /** A candle lasts so many seconds. */
  constructor(seconds: number) {
    this.#seconds = seconds;
  }

  #follows(before: Candle, after: Candle): boolean {
    return after.time - before.time <= this.#seconds;
  }

  /** The newest candles, as the service had them when it was asked. */
  answer(answer: readonly Candle[]): void {
    this.#isAnswered = true;
    this.hasHole = false;
    const first = answer[0];
    const last = answer.at(-1);
    // A history does not vanish: an empty answer says nothing of what is known already.
    if (!first || !last) return;
    const known = this.candles;
    const older = known.slice(0, lastBarAt(known, first.time - 1) + 1);
    const oldest = older.at(-1);
    const isJoined = oldest !== undefined && (first.time <= this.#answeredTo || this.#follows(oldest, first));
    this.#answeredTo = Math.max(this.#answeredTo, last.time);
    const newerFrom = lastBarAt(known, last.time) + 1;
    const newer = known.slice(newerFrom);
    // The last one was still growing. What was heard live of it is newer.
    const heard = known[newerFrom - 1];
    const isNewer = heard?.time === last.time && heard.time >= this.#heardFrom;
    this.candles = [...(isJoined ? older : []), ...answer.slice(0, -1), isNewer ? heard : last, ...newer];
    this.hasHole = newer.length > 0 && !isNewer;
  }

  /** A live bar. False when it is none of the newest, or when nothing is known yet that it could belong to. */
  hear(bar: Candle): boolean {
    const last = this.candles.at(-1);
    if (!this.#isAnswered || (last && bar.time < last.time)) return false;
    const isNew = bar.time !== last?.time;
    // The end of a candle that was not heard live is not known, even when the next one follows.
    const isWhole = !last || !isNew || (last.time >= this.#heardFrom && this.#follows(last, bar));
    if (!isWhole) this.hasHole = true;
    if (!isWhole || this.#heardFrom > bar.time) this.#heardFrom = bar.time;
    const candles = isNew ? this.candles.slice() : this.candles.slice(0, -1);
    candles.push(bar);
    this.candles = candles;
    return true;
  }

  /** No live bars come for a while. */
  stopHearing(): void {
    this.#heardFrom = Number.POSITIVE_INFINITY;
  }

  /** A page that ends with the oldest known candle. Answers how many it has put in front. */
  addOlder(page: readonly Candle[]): number {
    const first = this.candles[0];
    const last = page.at(-1);
    if (!first || !last || !this.#follows(last, first)) return 0;
    const before = this.candles.length;
    this.candles = mergeCandles(page.slice(0, lastBarAt(page, first.time - 1) + 1), this.candles);
    return this.candles.length - before;
  }
}
