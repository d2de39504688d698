import { EXCHANGES } from '#records/exchanges';

/** An exchange's name as it writes it itself. Unknown ones show their id, with a capital. */
export function exchangeDisplayName(id: string | null | undefined): string {
  const known = (id ?? '').toLowerCase();
  return EXCHANGES.get(known)?.name ?? known.slice(0, 1).toUpperCase() + known.slice(1);
}
