import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { mergeCandles } from './mergeCandles';

/**
 * Candles of one pair and timeframe, joined from answers, live bars and older pages. Data that comes late or twice
 * never removes candles that are already known.
 */
export class CandleFeed {
  /** Oldest first. Every change makes a new list. */
  candles: readonly Candle[] = [];
  /** Whether the last candles may be incomplete or missing, so that they have to be refetched. */
  hasHole = true;
  readonly #seconds: number;
  #isAnswered = false;
  /** Time of the candle up to which none is missing, even if two candles are far apart. */
  #wholeTo: UnixSeconds = Number.NEGATIVE_INFINITY;
  /** Every candle from this time on was received live to its end. */
  #heardFrom: UnixSeconds = Number.POSITIVE_INFINITY;

  /** `seconds` is the length of a candle. */
  constructor(seconds: number) {
    this.#seconds = seconds;
  }

  #follows(before: Candle, after: Candle): boolean {
    return after.time - before.time <= this.#seconds;
  }

  /** Takes the service's answer to a request for the newest candles. */
  answer(answer: readonly Candle[]): void {
    this.#isAnswered = true;
    this.hasHole = false;
    const first = answer[0];
    const last = answer.at(-1);
    // An empty answer doesn't remove known candles.
    if (!first || !last) return;
    const known = this.candles;
    const older = known.slice(0, lastBarAt(known, first.time - 1) + 1);
    // The candle at `#wholeTo` may have been open, so the answer has to contain it too.
    const isJoined = first.time <= this.#wholeTo;
    this.#wholeTo = Math.max(this.#wholeTo, last.time);
    const newerFrom = lastBarAt(known, last.time) + 1;
    const newer = known.slice(newerFrom);
    // The answer's last candle was still open. A live bar for it is newer.
    const heard = known[newerFrom - 1];
    const isNewer = heard?.time === last.time && heard.time >= this.#heardFrom;
    this.candles = [...(isJoined ? older : []), ...answer.slice(0, -1), isNewer ? heard : last, ...newer];
    this.hasHole = newer.length > 0 && !isNewer;
  }

  /** Takes a live bar. False if it is older than the newest candle, or came before the first answer. */
  hear(bar: Candle): boolean {
    const last = this.candles.at(-1);
    if (!this.#isAnswered || (last && bar.time < last.time)) return false;
    const isNew = bar.time !== last?.time;
    // The end of a candle without live bars is unknown, even if the next bar follows directly.
    const isWhole = !last || !isNew || (last.time >= this.#heardFrom && this.#follows(last, bar));
    if (!isWhole) this.hasHole = true;
    if (!isWhole || this.#heardFrom > bar.time) this.#heardFrom = bar.time;
    if (this.#heardFrom <= this.#wholeTo) this.#wholeTo = bar.time;
    const candles = isNew ? this.candles.slice() : this.candles.slice(0, -1);
    candles.push(bar);
    this.candles = candles;
    return true;
  }

  /**
   * Moves the newest candle to a polled price, until an answer or a live bar replaces it. Returns the candle, or null if
   * it has ended by `now`.
   */
  moveTo(price: number, now: UnixSeconds): Candle | null {
    const last = this.candles.at(-1);
    if (!last || now >= last.time + this.#seconds) return null;
    const moved = { ...last, close: price, high: Math.max(last.high, price), low: Math.min(last.low, price) };
    this.candles = this.candles.with(-1, moved);
    return moved;
  }

  /** To be called when live bars stop, for example with a lost connection. */
  stopHearing(): void {
    this.#heardFrom = Number.POSITIVE_INFINITY;
  }

  /** Adds a page of candles that reaches up to the oldest known one. Returns how many were added. */
  addOlder(page: readonly Candle[]): number {
    const first = this.candles[0];
    const last = page.at(-1);
    if (!first || !last || !this.#follows(last, first)) return 0;
    const before = this.candles.length;
    this.candles = mergeCandles(page.slice(0, lastBarAt(page, first.time - 1) + 1), this.candles);
    return this.candles.length - before;
  }
}
