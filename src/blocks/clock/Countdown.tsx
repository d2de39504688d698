/*
 * Shows the time left until `to` as a text that is worked out anew on every tick of the shared
 * timer. The snapshot is a string, so React renders again only when the visible text differs.
 */
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { formatCountdown } from '#core/format/durations';
import { MISSING } from '#core/format/writeNumber';
import { serviceNow } from '#core/http/serviceClock';
import type { IsoTime, UnixMs } from '#records/units';
import { classes } from '#ui/classes';

interface CountdownProps {
  /** End of the countdown, by the service's clock. */
  readonly to: UnixMs | IsoTime | null | undefined;
}

/** "01:02:05" until the end, then "00:00:00". All countdowns share one timer. */
export function Countdown({ to }: CountdownProps) {
  // NaN stands for a missing end as well as for a date that cannot be parsed; both are shown as
  // `MISSING`.
  const end = to === null || to === undefined ? Number.NaN : new Date(to).getTime();
  const left = useSyncExternalStore(everySecond, () =>
    Number.isNaN(end) ? MISSING : formatCountdown((end - serviceNow()) / 1000),
  );
  return (
    <span className={classes('n', left === MISSING && 'mu')} role="timer">
      {left}
    </span>
  );
}
