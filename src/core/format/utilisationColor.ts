import type { Percent } from '#records/units';

/** For how much of something is used up: a limit on losses, a balance. */
export function utilisationColor(used: Percent): string {
  if (Number(used) >= 80) return 'var(--bear)';
  return Number(used) >= 50 ? 'var(--warn)' : 'var(--bull)';
}
