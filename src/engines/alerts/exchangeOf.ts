import { MAIN_EXCHANGE } from '#records/exchanges';

interface Somewhere {
  readonly exchange?: string | null;
}

/** Exchange of a watch or band; the main exchange if it names none. */
export const exchangeOf = ({ exchange }: Somewhere): string => (exchange || MAIN_EXCHANGE).toLowerCase();
