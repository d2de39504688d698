import type { Tone } from '#ui/tone';

/** How much of a limit is used up, in percent: half of it is worth a look. */
export function usedTone(percent: number): Tone {
  if (percent >= 80) return 'bear';
  return percent >= 50 ? 'warn' : 'bull';
}
