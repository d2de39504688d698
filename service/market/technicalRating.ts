/*
 * Lets the last close vote against the mean of each period that the bars can fill, averages the
 * votes into a score and turns that into a label and a side.
 */
import type { Candle, TechnicalRating } from '#records/market';

const AVERAGES = [10, 20, 30, 50, 100, 200];

const mean = (bars: readonly Candle[]) => bars.reduce((sum, { close }) => sum + close, 0) / bars.length;

/** Rates the last close against its moving averages: -1 if it is below all of them, 1 if above all. */
export function technicalRating(bars: readonly Candle[], ticker: string): TechnicalRating | null {
  const last = bars.at(-1)?.close;
  // With 60 bars, the periods 10 to 50 remain. Fewer than 10 bars leave none, and the rating is
  // null.
  const known = AVERAGES.filter((length) => length <= bars.length);
  if (last === undefined || known.length === 0) return null;
  // A close equal to its average votes 0. The last bar is part of each average.
  const votes = known.map((length) => Math.sign(last - mean(bars.slice(-length))));
  // Three votes up and one down give 0.5, which is still "BUY", because "STRONG_BUY" needs more.
  const score = Math.round((votes.reduce((sum, vote) => sum + vote, 0) / votes.length) * 100) / 100;
  return { ...verdictOf(score), ticker, score };
}

function verdictOf(score: number): Pick<TechnicalRating, 'label' | 'side'> {
  if (Math.abs(score) <= 0.1) return { label: 'NEUTRAL', side: 'neutral' };
  if (score > 0) return { label: score > 0.5 ? 'STRONG_BUY' : 'BUY', side: 'bullish' };
  return { label: score < -0.5 ? 'STRONG_SELL' : 'SELL', side: 'bearish' };
}
