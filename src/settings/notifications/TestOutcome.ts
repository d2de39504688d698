import type { NotificationChannel } from '#records/notifications';

/** How the last test notice went, on whatever channel. */
export interface TestOutcome {
  readonly channel: NotificationChannel;
  readonly status: 'sending' | 'ok' | 'fail';
}
