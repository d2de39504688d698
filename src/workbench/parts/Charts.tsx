/*
 * Feeds fixed numbers to sparklines, meters and heat cells, among them flat, single and missing
 * values. Picking a heat cell puts its day label in `picked`, which the output prints.
 */
import { useState } from 'react';
import { formatSignedUsd } from '#core/format/signedUsd';
import { HeatCell } from '#ui/HeatCell';
import { Meter } from '#ui/Meter';
import { Sparkline } from '#ui/Sparkline';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

const RISE = [4, 5, 4.6, 5.2, 6.4, 6, 7.1, 6.8, 8, 9.2];
/**
 * Null is a day without an amount and leaves the cell's text blank, while 0 prints as 0. The
 * largest size, 310.4 in both signs, is repeated as `most` below, so a larger amount here needs a
 * change there.
 */
const DAYS = [129.68, -60.9, null, 0, 12.5, -148.1, 310.4, 80, -220, 250, 255, -310.4];

export function Charts() {
  const say = useSay();
  const [picked, setPicked] = useState('');
  // `reverse` works in place, so it gets a copy; otherwise `RISE` itself would flip at each
  // render.
  return (
    <>
      <Section title="Sparklines and meters">
        <div className="some">
          <Sparkline values={RISE} />
          <Sparkline values={[...RISE].reverse()} />
          <Sparkline values={[5, 5, 5]} tone="quiet" />
          <Sparkline values={[5]} />
        </div>
        <Meter label={say('Margin dipakai', 'Margin in use')} value={42} more={18} tone="bull" />
        <Meter label={say('Margin dipakai', 'Margin in use')} value={88} tone="bear" />
        <Meter label={say('Dominasi BTC', 'BTC dominance')} value={null} />
      </Section>
      <Section title="Heat cells">
        <div className="heat-sample">
          {DAYS.map((amount, index) => {
            // Index 0 is the first of March. The label is also the React key, so it must differ
            // for each day.
            const day = say(`${index + 1} Maret`, `${index + 1} March`);
            // The ring falls on index 4, the fifth. Amounts are rounded for the cell, −60.9 to
            // −61, while the title formats the unrounded value.
            return (
              <HeatCell
                key={day}
                amount={amount}
                most={310.4}
                title={`${day} · ${formatSignedUsd(amount)}`}
                ringed={index === 4}
                onPick={() => setPicked(day)}
              >
                <span>{index + 1}</span>
                <b className="m">{amount === null ? '' : Math.round(amount)}</b>
              </HeatCell>
            );
          })}
        </div>
        <output className="sm mu">{picked}</output>
      </Section>
    </>
  );
}
