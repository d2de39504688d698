import { classes } from '#ui/classes';

const TONES: ReadonlyMap<string, string> = new Map([
  ['win', 'up'],
  ['loss', 'dn'],
]);

/** Outcome of a trade: WIN, LOSS, or another word that the service uses. */
export function Outcome({ of: outcome }: { readonly of: string }) {
  return <span className={classes('b', TONES.get(outcome) ?? 'mu')}>{String(outcome ?? '').toUpperCase() || '—'}</span>;
}
