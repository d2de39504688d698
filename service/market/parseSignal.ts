import { parseSignalText } from '#engines/orders/parseSignalText';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { ParsedSignal } from '#records/signals';
import { toTradeSide } from '#records/units';
import { PAIRS, type Pair } from '#service/prices/pairs';

/**
 * Pairs that are recognised by the coin's name alone. Smaller ones are only in the line of the side and in capitals,
 * because ALT, ME and MOVE are also words.
 */
const LARGE = PAIRS.slice(0, 30);
/** A side with the text up to its price. In "Pair: AVAX", the label is as good as a side. */
const SIDE = /\b(?:buy|long|short|sell|beli|jual|pair|coin|koin)\b(?:\D|\d{1,4}[a-z])*/i;
/** Ends a line, unless the side stands alone below its coin. */
const LINE_END = /\n(?!\W*(?:buy|long|short|sell|beli|jual)\b)/i;
/** Other coins in the line of the side, as in "long if BTC holds". In "near 17", "near" is no coin. */
const ASIDE =
  /\b(?:(?:if|when|while|with|than|vs|follows|after|kalau|jika|selama|dengan|ikut|setelah) \W?[a-z]+|(?<=\w )near (?=\$?\d|the |support|resist))/gi;

type Find = (word: string) => Pair | undefined;
const byQuote: Find = (word) => PAIRS.find(({ symbol }) => symbol === word.toUpperCase().replace(/[ /-]/, ''));
const byName: Find = (word) => byQuote(word) ?? LARGE.find(({ base }) => base === word.toUpperCase());
const byCapitals: Find = (word) => PAIRS.find(({ base }) => base === word);

/** The pair whose name is nearest to a position in a text. */
function nearestPair(text: string, position: number, find: Find): Pair | undefined {
  const found = [...text.matchAll(/[a-z\d]{2,}(?:[ /-]?usdt\b)?/gi)].flatMap(({ 0: word, index }) => {
    const distance = index < position ? position - index - word.length : index - position;
    const pair = find(word);
    return pair ? { pair, distance } : [];
  });
  return found.sort((a, b) => a.distance - b.distance)[0]?.pair;
}

/** The pair in the line of the side. Remarks in other lines may name other coins. */
function pairOfSide(message: string): Pair | undefined {
  const pairs = message
    .replace(ASIDE, '')
    .split(LINE_END)
    .flatMap((line) => {
      const side = SIDE.exec(line);
      if (!side) return [];
      const text = line.slice(0, side.index + side[0].length);
      return nearestPair(text, side.index, byName) ?? nearestPair(text, side.index, byCapitals) ?? [];
    });
  return pairs[0];
}

/**
 * Reads a trading signal from a message. Null unless it names a pair and a side. Prices that are missing or may mean two
 * numbers are left to the client, which knows the market's price.
 */
export function parseSignal(message: string): ParsedSignal | null {
  const signal = parseSignalText(message);
  const read = (prices: readonly string[]) => {
    const clear = prices.flatMap((price) => parseStrictDecimal(price) ?? []);
    return clear.length === prices.length ? clear : [];
  };
  const [entries, tps] = [read(signal.entries), read(signal.targets)];
  const sl = parseStrictDecimal(signal.stop);
  // A coin from elsewhere may be one of a remark. Then only a clear price shows that it can't be meant.
  const isClear = entries.length > 0 && tps.length > 0 && sl !== null;
  const elsewhere = isClear ? (nearestPair(message, 0, byQuote) ?? nearestPair(message, 0, byName)) : undefined;
  const pair = pairOfSide(message) ?? elsewhere;
  if (!pair || !signal.dir) return null;
  return {
    symbol: pair.symbol,
    direction: toTradeSide(signal.dir),
    entry: entries.length > 0 ? entries.reduce((sum, entry) => sum + entry, 0) / entries.length : null,
    entries,
    sl,
    tps,
  };
}
