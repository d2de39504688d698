import { MAIN_EXCHANGE } from '#records/market';

interface Somewhere {
  readonly exchange?: string | null;
}

/** Where something is watched; the main exchange unless it names one. */
export const exchangeOf = ({ exchange }: Somewhere): string => (exchange || MAIN_EXCHANGE).toLowerCase();
