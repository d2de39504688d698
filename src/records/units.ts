import { roundDecimal } from '#base/roundDecimal';

/**
 * Units and codes that look alike. A plain number can be given where a unit is asked for, but one unit is never taken
 * for another: seconds given as milliseconds do not compile.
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

/** A number that travels as text, so that no digit is lost: "0.1250". */
export type DecimalText = `${number}`;

export const isDecimalText = (text: string): text is DecimalText => /^-?\d+(\.\d+)?$/.test(text);

/** More than any exchange takes. */
const MOST_DECIMALS = 18;

/** How many decimals it takes to write a number in full. */
export function decimalsOf(number: number): number {
  const [digits = '', exponent = '0'] = String(roundDecimal(number, MOST_DECIMALS)).split('e');
  const [, fraction = ''] = digits.split('.');
  return Math.max(0, fraction.length - Number(exponent));
}

/**
 * A number for a request: in full, or rounded to so many decimals. `String` would write a very small price with an
 * exponent, which the service refuses.
 */
export function toDecimalText(number: number, decimals = decimalsOf(number)): DecimalText {
  const text = roundDecimal(number, decimals).toFixed(decimals);
  if (!isDecimalText(text)) throw new RangeError(`${text} is no amount`);
  return text;
}

/** A figure that the service may write either way. */
export type Numeric = number | DecimalText;
/** Times as the service writes them in most records: "2026-03-01T08:00:00Z". */
export type IsoTime = string;
/** A calendar day in the user's time zone: "2026-03-01". */
export type DayText = string;
/** "08:00". */
export type ClockText = string;

export type Direction = 'long' | 'short';
/** The same two directions in zones, signals and the journal. */
export type TradeSide = 'BUY' | 'SELL';

export const toTradeSide = (direction: Direction): TradeSide => (direction === 'long' ? 'BUY' : 'SELL');
export const toDirection = (side: TradeSide): Direction => (side === 'BUY' ? 'long' : 'short');
export const opposite = (direction: Direction): Direction => (direction === 'long' ? 'short' : 'long');

/** A timeframe as requests and channels name it: minutes, or a letter. */
export type TimeframeCode = '1' | '3' | '5' | '15' | '30' | '60' | '120' | '240' | '360' | '720' | 'D' | 'W' | 'M';

/** The timeframes that signals and zones are scanned in, as the order panel names them. */
export type SignalTimeframe = 'M5' | 'M15' | 'M30' | 'H1' | 'H4';

/** What an exchange key is used for; a key that does both jobs sits in the first slot. */
export type KeySlot = 'single_or_manual' | 'bot';
/** The two halves of an exchange's balance. */
export type BalanceSlot = 'manual' | 'bot';
/** Whether bots and manual trading share one exchange account. */
export type AccountMode = 'shared' | 'split';
/** Which of the exchange's worlds a key belongs to. */
export type KeyMode = 'live' | 'demo' | 'testnet';
