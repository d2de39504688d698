import type { Tone } from '#ui/tone';

interface HealthLook {
  readonly icon: string;
  readonly tone: Tone;
  readonly label: string;
}

const LOOKS: ReadonlyMap<string, HealthLook> = new Map([
  ['ok', { icon: '🟢', tone: 'bull', label: 'OK' }],
  ['degraded', { icon: '🟡', tone: 'warn', label: 'Degraded' }],
  ['down', { icon: '🔴', tone: 'bear', label: 'Down' }],
  ['drift', { icon: '⚠️', tone: 'warn', label: 'Drift' }],
]);

/** Icon, tone and label for the state of the service's connection to an exchange. */
export const exchangeHealthStatus = (status: string): HealthLook =>
  LOOKS.get(status) ?? { icon: '–', tone: 'quiet', label: 'Unknown' };
