/*
 * Finds the flag and country code for a currency. Both lookups go through one helper that ignores
 * case and returns a white flag with the missing mark for unknown or absent currencies, so callers
 * need no check.
 */
import { MISSING } from './writeNumber';

interface CurrencyFlag {
  readonly flag: string;
  readonly country: string;
}

/**
 * Keys must be in capitals, since the lookup converts its input to capitals.
 */
export const CURRENCY_FLAGS: ReadonlyMap<string, CurrencyFlag> = new Map([
  ['USD', { flag: '🇺🇸', country: 'US' }],
  ['EUR', { flag: '🇪🇺', country: 'EU' }],
  ['GBP', { flag: '🇬🇧', country: 'GB' }],
  ['JPY', { flag: '🇯🇵', country: 'JP' }],
  ['AUD', { flag: '🇦🇺', country: 'AU' }],
  ['CAD', { flag: '🇨🇦', country: 'CA' }],
  ['CHF', { flag: '🇨🇭', country: 'CH' }],
  ['NZD', { flag: '🇳🇿', country: 'NZ' }],
  ['CNY', { flag: '🇨🇳', country: 'CN' }],
  ['HKD', { flag: '🇭🇰', country: 'HK' }],
  ['SGD', { flag: '🇸🇬', country: 'SG' }],
  ['INR', { flag: '🇮🇳', country: 'IN' }],
]);

/**
 * The second code point asks for the coloured emoji form of the flag.
 */
const WHITE_FLAG: CurrencyFlag = { flag: '\u{1F3F3}\uFE0F', country: MISSING };

const entryOf = (currency: string | null | undefined) =>
  CURRENCY_FLAGS.get((currency ?? '').toUpperCase()) ?? WHITE_FLAG;

export const currencyFlag = (currency: string | null | undefined): string => entryOf(currency).flag;

export const currencyCountry = (currency: string | null | undefined): string => entryOf(currency).country;
