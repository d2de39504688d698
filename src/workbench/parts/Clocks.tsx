/*
 * Shows countdowns to a coming, a past and an unknown time, and the age of an update.
 */
import { useState } from 'react';
import { Ago } from '#blocks/clock/Ago';
import { Countdown } from '#blocks/clock/Countdown';
import { KeyValue } from '#ui/KeyValue';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

export function Clocks() {
  const say = useSay();
  // Read once at mount, so a rerender doesn't push the targets away.
  const [now] = useState(() => Date.now());
  // `Countdown` gets milliseconds, an ISO string or null: 3,725,000 ms is 1 h 2 min 5 s. `Ago`
  // gets seconds, hence the division by 1000.
  return (
    <Section title="Clocks">
      <dl>
        <KeyValue label={say('Funding berikutnya', 'Next funding')}>
          <Countdown to={now + 3_725_000} />
        </KeyValue>
        <KeyValue label={say('Sudah lewat', 'Over')}>
          <Countdown to={new Date(now - 5000).toISOString()} />
        </KeyValue>
        <KeyValue label={say('Tidak diketahui', 'Unknown')}>
          <Countdown to={null} />
        </KeyValue>
        <KeyValue label={say('Terakhir diperbarui', 'Last updated')}>
          <Ago since={now / 1000 - 50} />
        </KeyValue>
      </dl>
    </Section>
  );
}
