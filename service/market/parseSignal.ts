import type { ParsedSignal } from '#records/signals';
import { PAIRS } from '#service/prices/pairs';

const NUMBER = String.raw`(\d+(?:\.\d+)?)`;
const ENTRY = new RegExp(String.raw`\b(?:entry|buy|sell|long|short)\b[^\d\n]*${NUMBER}(?:\s*[-–]\s*${NUMBER})?`, 'i');
const STOP = new RegExp(String.raw`\b(?:sl|stop(?: ?loss)?)\b[^\d\n]*${NUMBER}`, 'i');
const TARGET = new RegExp(String.raw`\btp(?: ?\d\b)?[^\d\n]*${NUMBER}`, 'gi');

/** Only these are known by their bare names: ONE, NOT and MOVE are coins too. */
const LARGE = PAIRS.slice(0, 30);

/**
 * Reads a signal as people write them, when it names a pair that is traded here, a side, an entry, a stop and a
 * target. The client has a reader of its own for what is less plain.
 */
export function parseSignal(message: string): ParsedSignal | null {
  // "65,000" may be 65.
  if (/\d,\d/.test(message)) return null;
  // A leverage like "10x" is no price.
  const text = message.replace(/\b\d+x\b/gi, '');
  const pair = text
    .toUpperCase()
    .split(/[^A-Z0-9]+/)
    .flatMap((word) => PAIRS.find(({ symbol }) => word === symbol) ?? LARGE.find(({ base }) => word === base) ?? [])[0];
  const side = /\b(buy|long|sell|short)\b/i.exec(text)?.[1]?.toLowerCase();
  const entries = (ENTRY.exec(text) ?? []).slice(1).flatMap((found) => (found ? Number(found) : []));
  const stop = STOP.exec(text)?.[1];
  const tps = [...text.matchAll(TARGET)].map(([, price]) => Number(price));
  if (!pair || !side || !stop || entries.length === 0 || tps.length === 0) return null;
  return {
    symbol: pair.symbol,
    direction: side === 'buy' || side === 'long' ? 'BUY' : 'SELL',
    entry: entries.reduce((sum, entry) => sum + entry, 0) / entries.length,
    entries,
    sl: Number(stop),
    tps,
  };
}
