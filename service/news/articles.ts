/*
 * Makes up news from the clock and the prices, without storing it. Articles stand on a fixed grid
 * of times, and each one's time seeds the choice of its source, pair and topic. Most tell how a
 * pair moved over the day, with a small chart, and the others carry a general topic.
 */
import type { NewsArticle } from '#records/news';
import type { UnixSeconds } from '#records/units';
import { changeOver } from '#service/market/coinFigures';
import type { Prices } from '#service/prices/createPrices';
import { PAIRS, type Pair } from '#service/prices/pairs';
import { type Random, randomFrom, seedOf } from '#service/prices/random';
import { DAY } from '#service/prices/timeframes';

/** An article without the address of its page. */
export type Article = Omit<NewsArticle, 'url'>;

/** Publishers that exist nowhere else. */
const SOURCES = ['Kabar Koin', 'Harbour Ledger', 'Block & Tide', 'Pasar Pagi'];
const EVERY = 2 * 3600;

const TOPICS = [
  'Halving countdown: what miners say',
  'ETF inflows seen from the order book',
  'New rules for exchanges discussed in Jakarta',
  'Staking rewards explained in five minutes',
];

/** What appeared from one moment until before another, the newest first. It tells what the prices did. */
export function articlesBetween(prices: Prices, from: UnixSeconds, to: UnixSeconds): readonly Article[] {
  const articles: Article[] = [];
  // Rounds up to the next slot: from 7201 the first article is at 14400, while 7200 itself would
  // count. As `to` is left out, adjoining spans share no article.
  for (let time = Math.ceil(from / EVERY) * EVERY; time < to; time += EVERY) articles.unshift(articleAt(prices, time));
  return articles;
}

/** Where an article stands on the client's own page of news. */
export const articlePath = ({ ts }: Article): string => `/?tab=News&article=${ts}`;

/**
 * The draws come from one sequence, so adding, removing or reordering one changes the articles of
 * every slot.
 */
function articleAt(prices: Prices, ts: UnixSeconds): Article {
  const random = randomFrom(seedOf('news'), ts);
  const source = pick(SOURCES, random);
  // Squaring favours the front of the list: a draw of 0.5 lands a quarter of the way in.
  const pair = PAIRS[Math.floor(random() ** 2 * PAIRS.length)];
  const topic = pick(TOPICS, random);
  if (!pair || random() < 0.25)
    return {
      ts,
      source,
      image: null,
      headline: topic,
      description: 'A look behind the headlines, with voices from both sides.',
    };
  const change = changeOver(prices, pair, DAY, ts);
  const size = Math.abs(change);
  // The verb carries the direction, so the number has no sign: -2.34 becomes "loses 2.3%".
  const verb = size < 1 ? 'holds steady' : `${change > 0 ? 'gains' : 'loses'} ${size.toFixed(1)}%`;
  return {
    ts,
    source,
    image: curve(prices, pair, ts),
    headline: `${pair.name} ${verb} in a day`,
    description: `${pair.base} stood at ${prices.priceOf(pair, ts)} USDT when this was written.`,
  };
}

const pick = (texts: readonly string[], random: Random): string => texts[Math.floor(random() * texts.length)] ?? '';

/** The day's course as a small picture that travels within the answer. */
function curve(prices: Prices, pair: Pair, until: UnixSeconds): string {
  // With 24 points 10 units apart, x runs from 0 to 230, the width of the view box. Change both
  // together.
  const closes = prices.candles(pair, '60', 24, until).map(({ close }) => close);
  const low = Math.min(...closes);
  // Equal closes would make the span 0, so 1 avoids a division by zero and draws a flat line.
  const span = Math.max(...closes) - low || 1;
  // The lowest close lies at y = 100 and the highest at 20, since y grows downwards in SVG.
  const points = closes.map((close, i) => `${i * 10} ${Math.round(100 - ((close - low) / span) * 80)}`).join(' ');
  const svg = [
    '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 230 120">',
    `<path d="M0 0h230v120H0z" fill="#1e2233"/><polyline points="${points}" fill="none" stroke="#7c8cff" stroke-width="3"/>`,
    '</svg>',
  ].join('');
  // Without encoding, the "#" of a colour would end the data URL's content.
  return `data:image/svg+xml,${encodeURIComponent(svg)}`;
}
