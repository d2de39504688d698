import type { Tone } from '#ui/tone';

interface StatusLook {
  /** For screen readers only. On screen the dot of the chip shows it. */
  readonly sign?: string;
  readonly label: string;
  readonly tone: Tone;
}

const LOOKS: ReadonlyMap<string, StatusLook> = new Map([
  ['running', { label: 'RUNNING', tone: 'bull' }],
  ['paused', { label: 'PAUSED', tone: 'warn' }],
  ['pending_activation', { sign: '⏳', label: 'PENDING', tone: 'brand' }],
  ['stopped', { label: 'STOPPED', tone: 'quiet' }],
  ['terminated', { label: 'ARCHIVED', tone: 'quiet' }],
]);

/** Label and tone of a bot's `status`, the same in every language. Unknown ones are shown in capitals. */
export const botStatusLook = (status: string): StatusLook =>
  LOOKS.get(status) ?? { label: status.toUpperCase(), tone: 'quiet' };
