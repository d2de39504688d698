import type { NotificationChannel } from '#records/notifications';

/** State of the last test message. */
export interface TestOutcome {
  readonly channel: NotificationChannel;
  readonly status: 'sending' | 'ok' | 'fail';
}
