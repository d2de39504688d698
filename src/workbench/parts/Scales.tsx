/*
 * Shows price scales in five situations and a ruler twice, all with fixed sample numbers. A row's
 * name and text feed the visible label and figure as well as the text of its Scale, so the two
 * can't drift apart. The ruler gets one price inside its range and one below it.
 */
import { Figure } from '#ui/Figure';
import { Ruler } from '#ui/Ruler';
import { Scale } from '#ui/Scale';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * 31 prices that grow by one ratio, not by one amount: step 0 gives 58,000, step 15 about 62,801
 * and step 30 gives 68,000. Neighbours are some 0.53% apart, so the gaps widen from about 308 to
 * 360.
 */
const LEVELS = Array.from({ length: 31 }, (_, step) => 58_000 * (68_000 / 58_000) ** (step / 30));

export function Scales() {
  const say = useSay();
  const position = { left: 62_650, right: 66_200, from: 63_480 };
  // Whatever a row has besides name, scale and text goes to its Figure, so the last two pass no
  // result. The short has its higher price on the left, and 3,240 lies beyond that end.
  const rows = [
    {
      name: say('Untung', 'In profit'),
      scale: { ...position, now: 64_216, tone: 'bull' },
      text: '+$129.68',
      result: 1,
    },
    { name: say('Rugi', 'In loss'), scale: { ...position, now: 63_100, tone: 'bear' }, text: '−$60.90', result: -1 },
    {
      name: say('Short di bawah stop', 'Short, at the stop'),
      scale: { left: 3_236, right: 3_060, from: 3_182, now: 3_240, tone: 'bear' },
      text: '−$148.10',
      result: -1,
    },
    { name: say('Harga dalam rentang', 'Price in range'), scale: { left: 58, right: 68, now: 64.2 }, text: '$64,218' },
    {
      name: say('Drawdown dari batas', 'Drawdown of limit'),
      scale: { left: 0, right: 12, from: 0, now: 9.8, tone: 'warn' },
      text: '9.8 / 12%',
    },
  ] as const;
  return (
    <Section title="Scale and ruler">
      <div className="scales">
        {rows.map(({ name, scale, text, ...figure }) => (
          <div key={name} className="scale-row">
            <span className="lab">{name}</span>
            <Scale {...scale} text={`${name}: ${text}`} />
            <Figure text={text} {...figure} />
          </div>
        ))}
      </div>
      <p className="sm mu">
        The short tick is the entry, the tall one is now. Right of the entry is profit, for longs and shorts alike.
      </p>
      {[64_218, 57_000].map((now) => (
        <Ruler
          key={now}
          text={`$${now.toLocaleString('en')}, $58,000 – $68,000`}
          low={58_000}
          high={68_000}
          now={now}
          nowText={`$${now.toLocaleString('en')}`}
          levels={LEVELS}
        />
      ))}
    </Section>
  );
}
