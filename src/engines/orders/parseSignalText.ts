import { isPositive } from '#base/isPositive';
import { mayBeThousands } from '#base/mayBeThousands';
import { roundDecimal } from '#base/roundDecimal';
import type { Direction } from '#records/units';
import { nearestSymbolWord, SIGNAL_STOP_WORDS } from './nearestSymbolWord';

/** What a trading signal says, as far as it was found. */
export interface SignalFields {
  readonly pair: string | null;
  readonly dir: Direction | null;
  /** The middle of the range, when there is one. */
  readonly entry: number | null;
  readonly entryRange: readonly [low: number, high: number] | null;
  readonly sl: number | null;
  readonly tps: readonly number[];
}

// Every repetition has a limit, so that a long paste can't make the search slow.
const BASE = String.raw`((?=\d{0,9}[a-z])[a-z\d]{2,10})`;
const NUMBER = String.raw`([\d.][\d.,]{0,40})`;
const SIDE = '(?:entry|buy|sell|long|short)';
const ENTRY = String.raw`${SIDE}(?:\s?(?!tp|sl)[a-z]{1,24})?\s{0,2}[:@]?\s{0,2}${NUMBER}`;

const DIRECTION = /\b(?:buy|long|short|sell)\b/i;
const PAIR = new RegExp(String.raw`\b${BASE}[ /-]?(?:USDT|USDC|USD|BUSD|FDUSD)\b`, 'gi');
const CASH_TAG = new RegExp(String.raw`(?:^|\s)\$${BASE}\b`, 'i');
const ENTRY_RANGE = new RegExp(String.raw`${ENTRY}\s?[-–]\s?${NUMBER}`, 'i');
const ONE_ENTRY = new RegExp(ENTRY, 'i');
const ENTRY_AFTER_NAME = new RegExp(
  String.raw`^[a-z]{2,8}\s{1,2}(?:buy|sell|long|short)(?:\s{0,2}[a-z]{1,24})?\s{1,2}${NUMBER}`,
  'im',
);
const STOP = new RegExp(String.raw`sl\s{0,2}[:@]?\s{0,2}${NUMBER}`, 'i');
/** The digit of "TP1" is no price, but all of "TP66000" is. */
const TARGET = new RegExp(String.raw`\btp(?:\d(?![\d.,]))?\s{0,2}[:@]?\s{0,2}${NUMBER}`, 'gi');

/** Reads "65000." and "1.2.3" as far as they make sense, and "0,5" as a half. Null for "65,000": it may be 65. */
function readNumber(text: string | undefined): number | null {
  const written = (text ?? '').replace(/[.,]+$/, '');
  if (mayBeThousands(written) || written.split(',').length > 2) return null;
  if (written.includes(',') && written.includes('.')) return null;
  const number = Number.parseFloat(written.replace(',', '.'));
  return Number.isFinite(number) ? number : null;
}

function symbolIn(text: string, anchor: number | null): string | null {
  // "Take profit USDT" names no coin.
  const pair = [...text.matchAll(PAIR)].find(([, base = '']) => !SIGNAL_STOP_WORDS.has(base.toUpperCase()));
  const base = pair?.[1] ?? CASH_TAG.exec(text)?.[1] ?? nearestSymbolWord(text, anchor);
  return base ? `${base.toUpperCase().replace(/USDT?$/, '')}USDT` : null;
}

/** Targets that stand below their heading, one a line. */
function listedTargets(text: string): readonly number[] {
  let digit = -1;
  for (const { index } of text.matchAll(/\btps?\b/gi)) {
    if (digit < index) digit = index + text.slice(index).search(/\d/);
    if (digit < index) return [];
    const start = text.lastIndexOf('\n', digit) + 1;
    if (start <= index) continue;
    const rest = text.slice(start);
    const length = rest.search(/\n\n|\n[a-z]/i);
    const list = length < 0 ? rest : rest.slice(0, length);
    return list
      .split('\n')
      .map((line) => readNumber(line.replace(/[^\d.,]/g, '')))
      .filter(isPositive);
  }
  return [];
}

/**
 * Reads a trading signal as people write them. It knows no exchange and no prices: what it finds has to be looked at.
 * Null for an empty text.
 */
export function parseSignalText(message: string): SignalFields | null {
  if (message.trim() === '') return null;
  const side = DIRECTION.exec(message);
  const text = message
    .replace(/\r\n?/g, '\n')
    .replace(/[^\S\n]+/g, ' ')
    .replace(/ ?\n ?/g, '\n')
    .replace(/\n{3,}/g, '\n\n');

  const ends = (ENTRY_RANGE.exec(text) ?? []).slice(1).map(readNumber).filter(isPositive);
  const [one, other] = ends;
  const range =
    one !== undefined && other !== undefined ? ([Math.min(one, other), Math.max(one, other)] as const) : null;
  const single = readNumber((ONE_ENTRY.exec(text) ?? ENTRY_AFTER_NAME.exec(text))?.[1]);

  const inline = [...text.matchAll(TARGET)].map(([, price]) => readNumber(price)).filter((price) => price !== null);
  const listed = inline.length > 1 ? [] : listedTargets(text);
  return {
    pair: symbolIn(message, side?.index ?? null),
    dir: side ? (/^[bl]/i.test(side[0]) ? 'long' : 'short') : null,
    entry: range ? roundDecimal((range[0] + range[1]) / 2, 12) : single,
    entryRange: range,
    sl: readNumber(STOP.exec(text)?.[1]),
    tps: listed.length > inline.length ? listed : inline,
  };
}
