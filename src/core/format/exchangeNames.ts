import { EXCHANGES } from '#records/exchanges';

/** How an exchange writes its own name; of an unknown one the id, as a name. */
export function exchangeDisplayName(id: string | null | undefined): string {
  const known = (id ?? '').toLowerCase();
  return EXCHANGES.get(known)?.name ?? known.slice(0, 1).toUpperCase() + known.slice(1);
}
