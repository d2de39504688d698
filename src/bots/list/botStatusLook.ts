import type { Tone } from '#ui/tone';

interface StatusLook {
  /** For the ear: on screen the chip's dot says it. */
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

/** What a bot's `status` is called, the same in every language. One that nobody knows yet stands as it came. */
export const botStatusLook = (status: string): StatusLook =>
  LOOKS.get(status) ?? { label: status.toUpperCase(), tone: 'quiet' };
