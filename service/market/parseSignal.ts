import { parseSignalText } from '#engines/orders/parseSignalText';
import { parseStrictDecimal } from '#engines/orders/parseStrictDecimal';
import type { ParsedSignal } from '#records/signals';
import { toTradeSide } from '#records/units';
import { PAIRS } from '#service/prices/pairs';

/**
 * Pairs that are recognised by the coin's name alone. Smaller ones are not, because ONE, NOT and MOVE are also words.
 */
const LARGE = PAIRS.slice(0, 30);

/**
 * Reads a trading signal from a message. Null unless it clearly names a pair, a side, entries, a stop and targets; the
 * client then reads what it can by itself.
 */
export function parseSignal(message: string): ParsedSignal | null {
  const pair = message
    .toUpperCase()
    .split(/[^A-Z0-9]+/)
    .flatMap((word) => PAIRS.find(({ symbol }) => word === symbol) ?? LARGE.find(({ base }) => word === base) ?? [])[0];
  const signal = parseSignalText(message);
  const read = (prices: readonly string[]) => prices.flatMap((price) => parseStrictDecimal(price) ?? []);
  const [entries, tps] = [read(signal.entries), read(signal.targets)];
  const sl = parseStrictDecimal(signal.stop);
  const isClear = entries.length === signal.entries.length && tps.length === signal.targets.length;
  if (!pair || !signal.dir || !isClear || sl === null || entries.length === 0 || tps.length === 0) return null;
  return {
    symbol: pair.symbol,
    direction: toTradeSide(signal.dir),
    entry: entries.reduce((sum, entry) => sum + entry, 0) / entries.length,
    entries,
    sl,
    tps,
  };
}
