import { parseSignalText, type SignalFields } from '#engines/orders/parseSignalText';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { ParsedSignal } from '#records/signals';
import { toTradeSide } from '#records/units';
import { PAIRS, type Pair } from '#service/prices/pairs';

/**
 * Pairs that are recognised by the coin's name alone. Smaller ones need capitals or their quote, because NEAR, ONE
 * and MOVE are also words.
 */
const LARGE = PAIRS.slice(0, 30).filter(({ base }) => base !== 'NEAR');
const SIDE = /\b(?:buy|long|short|sell|beli|jual)\b/gi;
const COIN = /(\d*[a-z][a-z\d]*?)([/_-]?usd[tc]?)?(?![a-z\d])/gi;

/**
 * The pair of a signal whose remarks may name others. A coin in the line of the side counts first, then one with its
 * quote, then one before the side; of several, the nearest. The side is the last one before all prices.
 */
function pairOf(message: string, { entries, stop, targets }: SignalFields): Pair | undefined {
  const firstPrice = Math.min(...[entries, stop ?? [], targets].flat().map((price) => message.indexOf(price)));
  const side = [...message.matchAll(SIDE)].findLast(({ index }, i) => i === 0 || index < firstPrice);
  if (!side) return undefined;
  const coins = [...message.matchAll(COIN)].flatMap(({ 0: { length }, 1: word = '', 2: quote, index }) => {
    const name = word.toUpperCase();
    const pair = PAIRS.find((each) => each.base === word || (each.base === name && (quote || LARGE.includes(each))));
    // An unknown coin with its quote still counts, so that no other one takes its place.
    if (!pair && !quote) return [];
    const isBefore = index < side.index;
    const [start, end] = isBefore ? [index + length, side.index] : [side.index + side[0].length, index];
    const between = message.slice(start, end);
    // In "SOL scalp long, BTC stable", a remark follows the side.
    const isApart = (isBefore ? /\n/ : /[\n,.;!?|(]|\d /).test(between);
    const place = isApart ? (quote ? 1 : isBefore ? 2 : 3) : 0;
    return { pair, distance: place * message.length + between.length };
  });
  return coins.sort((a, b) => a.distance - b.distance)[0]?.pair;
}

/**
 * Reads a trading signal from a message. Null unless it names a pair and a side. Prices that are missing or may mean two
 * numbers are left to the client, which knows the market's price.
 */
export function parseSignal(message: string): ParsedSignal | null {
  const signal = parseSignalText(message);
  const pair = pairOf(message, signal);
  if (!pair || !signal.dir) return null;
  const read = (prices: readonly string[]) => {
    const clear = prices.flatMap((price) => parseStrictDecimal(price) ?? []);
    return clear.length === prices.length ? clear : [];
  };
  const [entries, tps] = [read(signal.entries), read(signal.targets)];
  return {
    symbol: pair.symbol,
    direction: toTradeSide(signal.dir),
    entry: entries.length > 0 ? entries.reduce((sum, entry) => sum + entry, 0) / entries.length : null,
    entries,
    sl: parseStrictDecimal(signal.stop),
    tps,
  };
}
