/*
 * Generates news articles on demand for a time range. Timestamps are fixed multiples of the
 * publishing interval, and each one seeds the random choices for its article, some of which report
 * a price change with a chart. Finished articles are kept by timestamp until a reset, so
 * overlapping ranges return the same objects.
 */
import { HOUR } from '#base/durations';
import type { NewsArticle } from '#records/news';
import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { PAIRS } from '#service/prices/pairs';
import { type Random, randomFrom, seedOf } from '#service/prices/random';

export type News = ReturnType<typeof createNews>;

/** Invented publishers. */
const SOURCES = ['Kabar Koin', 'Harbour Ledger', 'Block & Tide', 'Pasar Pagi'];
const EVERY = 2 * HOUR;

const TOPICS = [
  'Halving countdown: what miners say',
  'ETF inflows seen from the order book',
  'New rules for exchanges discussed in Jakarta',
  'Staking rewards explained in five minutes',
  'Why funding rates turn before the price does',
  'Stablecoin supply grows for the fifth week',
  'What a cold wallet protects from, and what not',
  'Central bank studies a digital rupiah',
  'Futures volume passes spot again',
  'A trader keeps a journal for a year',
  'Fees on the main network fall to a low',
  'Cloud outage delays withdrawals for an hour',
];

/** Market news: one article every two hours, most of them about price changes. */
export function createNews(prices: Prices, clientOrigin: () => string) {
  const written = new Map<number, NewsArticle>();

  function articleAt(ts: number): NewsArticle {
    // A kept article also keeps the client origin that was current when it was written.
    const known = written.get(ts);
    if (known) return known;
    const article = { ...writeArticle(prices, ts), ts, url: `${clientOrigin()}/?tab=News&article=${ts}` };
    written.set(ts, article);
    return article;
  }

  return {
    /** Articles from `from` until just before `to`, newest first. */
    articles(from: UnixSeconds, to: UnixSeconds): readonly NewsArticle[] {
      // Rounding up to a multiple keeps timestamps independent of the range. From 10000 to 30000
      // the first is 14400 and the count 3: 14400, 21600 and 28800. A reversed range gives no
      // articles.
      const first = Math.ceil(Number(from) / EVERY) * EVERY;
      const count = Math.max(Math.ceil((Number(to) - first) / EVERY), 0);
      return Array.from({ length: count }, (_, i) => articleAt(first + (count - 1 - i) * EVERY));
    },
    reset: (): void => written.clear(),
  };
}

function writeArticle(prices: Prices, ts: UnixSeconds): Omit<NewsArticle, 'ts' | 'url'> {
  // All choices draw from one generator in turn, so adding or moving a draw changes the ones after
  // it.
  const random = randomFrom(seedOf('news'), ts);
  const source = pick(SOURCES, random);
  const headline = pick(TOPICS, random);
  // The fourth power favours the front of the list: a draw of 0.5 becomes 0.0625.
  const pair = PAIRS[Math.floor(random() ** 4 * PAIRS.length)];
  if (!pair || random() < 0.25)
    return { source, image: null, headline, description: 'A look behind the headlines, with voices from both sides.' };
  // Thirteen closes have twelve steps between them, which makes the day named in the headline.
  // Ending one second before `ts` leaves out a candle that starts at that moment.
  const closes = prices.candles(pair, '120', 13, Number(ts) - 1).map(({ close }) => close);
  const last = closes.at(-1) ?? 0;
  const change = (last / (closes[0] ?? last) - 1) * 100;
  const verb =
    Math.abs(change) < 1 ? 'holds steady' : `${change > 0 ? 'gains' : 'loses'} ${Math.abs(change).toFixed(1)}%`;
  return {
    source,
    image: drawCurve(closes),
    headline: `${pair.name} ${verb} in a day`,
    description: `${pair.base} stood at ${last} USDT when this was written.`,
  };
}

const pick = (texts: readonly string[], random: Random): string => texts[Math.floor(random() * texts.length)] ?? '';

/** A small line chart as a data URL, so that it needs no request of its own. */
function drawCurve(values: readonly number[]): string {
  const low = Math.min(...values);
  // With equal prices the span would be 0, so 1 avoids dividing by zero.
  const span = Math.max(...values) - low || 1;
  // SVG counts y downwards: the lowest price lands at 100 and the highest at 20. Thirteen points,
  // 20 apart, fill the width of 240.
  const points = values.map((value, i) => `${i * 20} ${Math.round(100 - ((value - low) / span) * 80)}`).join(' ');
  const svg = [
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 120">',
    `<path d="M0 0h240v120H0z" fill="#1e2233"/><polyline points="${points}" fill="none" stroke="#7c8cff" stroke-width="3"/>`,
    '</svg>',
  ].join('');
  // Encoding is required because a bare # in the colours would start a URL fragment.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
