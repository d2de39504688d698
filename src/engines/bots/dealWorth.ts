import { signOf } from './priceShare';

/** Current value of a deal with this margin and unrealised result. That of a short falls as it gains. */
export const dealWorth = (capital: number, unrealized: number | null, direction: string): number | null =>
  unrealized === null ? null : capital + signOf(direction) * unrealized;
