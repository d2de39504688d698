import type { Tone } from '#ui/tone';

/** Tone for the used share of a limit, in percent. */
export function usedTone(percent: number): Tone {
  if (percent >= 80) return 'bear';
  return percent >= 50 ? 'warn' : 'bull';
}
