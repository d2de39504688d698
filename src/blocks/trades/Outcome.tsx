import { classes } from '#ui/classes';

const TONES: ReadonlyMap<string, string> = new Map([
  ['win', 'up'],
  ['loss', 'dn'],
]);

/** WIN, LOSS, or what else the service calls it. */
export function Outcome({ of: outcome }: { readonly of: string }) {
  return <span className={classes('b', TONES.get(outcome) ?? 'mu')}>{String(outcome ?? '').toUpperCase() || '—'}</span>;
}
