import BigNumber from 'bignumber.js';
import { invalidField } from './invalidValue';

/** Reads a positive amount from a request body. */
export function readAmount(name: string, value: unknown): BigNumber {
  const text = typeof value === 'number' ? new BigNumber(value).toFixed() : value;
  const amount = typeof text === 'string' && /^\d{1,15}(\.\d{1,20})?$/.test(text) ? new BigNumber(text) : null;
  if (!amount?.gt(0)) throw invalidField(name, 'Must be a number above 0');
  return amount;
}

/** Reads an amount that may be missing or empty; null then. */
export const readOptionalAmount = (name: string, value: unknown): BigNumber | null =>
  value === undefined || value === null || value === '' ? null : readAmount(name, value);
