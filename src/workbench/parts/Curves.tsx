/*
 * Draws curves from fixed series: rising, mirrored, very long, aimed at a target, flat and empty.
 */
import { Curve } from '#ui/Curve';
import { upTo } from '#ui/upTo';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * Dips to −8, so the curve crosses zero; negated, it serves the `bear` curve too.
 */
const RESULTS = [0, 15, 40, 31, 52, 12, -8, 24, 61, 95, 88, 120];
const PRICES = [638.2, 640.1, 639.4, 642, 641.1, 643.8, 646.2, 645.2, 649.9];
/**
 * Built once at load, as 130,000 values are too many to compute per render. Sine and sawtooth
 * together stay under 130, while index 70,000 reaches about 180, so a drawing that skips points
 * would visibly lose that peak.
 */
const LONG = upTo(130_000).map(
  (index) => Math.sin(index / 9000) * 80 + (index % 997) / 20 + (index === 70_000 ? 90 : 0),
);

/**
 * The target of 650 lies just above the highest price, 649.9.
 */
export function Curves() {
  const say = useSay();
  const equity = say('Ekuitas bulan ini', 'Equity this month');
  return (
    <Section title="Curves">
      <Curve values={RESULTS} height={64} tone="bull" label={equity} fromZero smooth dots="last" />
      <Curve
        values={RESULTS.map((value) => -value)}
        height={64}
        tone="bear"
        label={equity}
        fromZero
        smooth
        dots="last"
      />
      <Curve values={LONG} height={64} tone="brand" label={say('130.000 nilai', '130,000 values')} />
      <Curve
        values={PRICES}
        height={56}
        tone="brand"
        label={say('Harga ke target', 'Price to target')}
        target={650}
        dots="all"
      />
      <div className="fields">
        <Curve values={[0, 0, 0]} height={44} tone="quiet" label={equity} fromZero smooth />
        <Curve values={[]} height={44} tone="bull" label={equity} empty={say('Belum ada data', 'No data yet')} />
      </div>
    </Section>
  );
}
