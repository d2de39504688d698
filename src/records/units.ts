import { roundDecimal } from '#base/roundDecimal';

/**
 * Types for numbers that are easily mixed up. A plain number is accepted for each of them, but one is not accepted for
 * another: passing seconds as milliseconds doesn't compile.
 */
type Unit<Name extends string> = number & { readonly unit?: Name };

export type UnixSeconds = Unit<'unix seconds'>;
export type UnixMs = Unit<'unix milliseconds'>;
export type Percent = Unit<'percent'>;
export type Fraction = Unit<'fraction'>;

export const toMs = (seconds: UnixSeconds): UnixMs => Number(seconds) * 1000;
export const toSeconds = (ms: UnixMs): UnixSeconds => Math.floor(Number(ms) / 1000);
export const toFraction = (percent: Percent): Fraction => Number(percent) / 100;
export const toPercent = (fraction: Fraction): Percent => Number(fraction) * 100;

/** A number as text, so that no digit is lost: "0.1250". */
export type DecimalText = `${number}`;

export const isDecimalText = (text: string): text is DecimalText => /^-?\d+(\.\d+)?$/.test(text);

/** More decimals than any exchange accepts. */
const MOST_DECIMALS = 18;

/** Number of decimals needed to write a number in full. */
export function decimalsOf(number: number): number {
  const [digits = '', exponent = '0'] = String(roundDecimal(number, MOST_DECIMALS)).split('e');
  const [, fraction = ''] = digits.split('.');
  return Math.max(0, fraction.length - Number(exponent));
}

/**
 * Writes a number for a request, in full or rounded to `decimals`. `String` would write very small prices with an
 * exponent, which the service refuses.
 */
export function toDecimalText(number: number, decimals = decimalsOf(number)): DecimalText {
  const text = roundDecimal(number, decimals).toFixed(decimals);
  if (!isDecimalText(text)) throw new RangeError(`${text} is no amount`);
  return text;
}

/** A number that the service may send as number or as text. */
export type Numeric = number | DecimalText;
/** Time as most records have it: "2026-03-01T08:00:00Z". */
export type IsoTime = string;
/** A calendar day in the user's time zone: "2026-03-01". */
export type DayText = string;
/** Time of day: "08:00". */
export type ClockText = string;

export type Direction = 'long' | 'short';
/** Direction as zones, signals and the journal name it. */
export type TradeSide = 'BUY' | 'SELL';

export const toTradeSide = (direction: Direction): TradeSide => (direction === 'long' ? 'BUY' : 'SELL');
export const toDirection = (side: TradeSide): Direction => (side === 'BUY' ? 'long' : 'short');
/** 1 for long, -1 for short: the way in which the price has to move for a profit. */
export const signOf = (direction: string | null | undefined): 1 | -1 => (direction === 'short' ? -1 : 1);
export const opposite = (direction: Direction): Direction => (direction === 'long' ? 'short' : 'long');

/** Timeframe in requests and channels: minutes, or a letter. */
export type TimeframeCode = '1' | '3' | '5' | '15' | '30' | '60' | '120' | '240' | '360' | '720' | 'D' | 'W' | 'M';

/** Timeframes that signals and zones are scanned in. */
export type SignalTimeframe = 'M5' | 'M15' | 'M30' | 'H1' | 'H4';

/** Purpose of an exchange key. A key for both purposes is in "single_or_manual". */
export type KeySlot = 'single_or_manual' | 'bot';
/** Which part of an exchange's balance: for manual trading or for bots. */
export type BalanceSlot = 'manual' | 'bot';
/** Whether bots and manual trading share one exchange account. */
export type AccountMode = 'shared' | 'split';
/** Environment of the exchange that a key belongs to. */
export type KeyMode = 'live' | 'demo' | 'testnet';
