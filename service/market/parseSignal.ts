import type { ParsedSignal } from '#records/signals';
import { PAIRS } from '#service/prices/pairs';

const NUMBER = String.raw`(\d+(?:\.\d+)?)`;
const ENTRY = new RegExp(String.raw`\b(?:entry|buy|sell|long|short)\b[^\d\n]*${NUMBER}(?:\s*[-–]\s*${NUMBER})?`, 'i');
const STOP = new RegExp(String.raw`\b(?:sl|stop(?: ?loss)?)\b[^\d\n]*${NUMBER}`, 'i');
const TARGET = new RegExp(String.raw`\btp\d?\b[^\d\n]*${NUMBER}`, 'gi');

/** Reads a signal as people write them, when it names a pair that is traded here, a side and a price. */
export function parseSignal(text: string): ParsedSignal | null {
  const words = new Set(text.toUpperCase().split(/[^A-Z0-9]+/));
  const pair = PAIRS.find(({ symbol, base }) => words.has(symbol) || words.has(base));
  const side = /\b(buy|long|sell|short)\b/i.exec(text)?.[1]?.toLowerCase();
  const entries = (ENTRY.exec(text) ?? []).slice(1).flatMap((found) => (found ? Number(found) : []));
  if (!pair || !side || entries.length === 0) return null;
  const stop = STOP.exec(text)?.[1];
  return {
    symbol: pair.symbol,
    direction: side === 'buy' || side === 'long' ? 'BUY' : 'SELL',
    entry: entries.reduce((sum, entry) => sum + entry, 0) / entries.length,
    entries,
    sl: stop ? Number(stop) : null,
    tps: [...text.matchAll(TARGET)].map(([, price]) => Number(price)),
  };
}
