/*
 * Shows the mood of the market as a value, a word and a meter, followed by the coins that
 * `topMovers` picks from the rows. While the index is unknown, the text becomes the missing mark
 * and the meter gets null, so the two agree. A mover that isn't found leaves out its whole block,
 * which is also how an empty market looks.
 */
import { MISSING, writeSigned } from '#core/format/writeNumber';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Meter } from '#ui/Meter';
import { TONE_CLASSES } from '#ui/tone';
import { type MarketRow, topMovers } from './pairs/marketRows';
import type { FearGreed } from './sentiment/fearGreed';

interface MarketPulseProps {
  readonly mood: FearGreed;
  readonly market: readonly MarketRow[];
}

/** Fear & Greed index, and the largest gainer and loser of the day. */
export function MarketPulse({ mood, market }: MarketPulseProps) {
  const { gainer, loser } = topMovers(market);
  return (
    <div className="pulse">
      <div>
        <span className="lab">Fear &amp; Greed</span>
        <span className={classes('n m', TONE_CLASSES[mood.tone])}>
          {mood.isKnown ? `${mood.value} · ${mood.label}` : MISSING}
        </span>
        <Meter label="Fear & Greed" value={mood.isKnown ? mood.value : null} tone={mood.tone} />
      </div>
      {gainer && <Mover label="Top Gainer" row={gainer} />}
      {loser && <Mover label="Top Loser" row={loser} />}
    </div>
  );
}

function Mover({ label, row }: { readonly label: string; readonly row: MarketRow }) {
  // An unknown change is written as zero, and zero takes the `up` tone.
  const change = row.change ?? 0;
  return (
    <div>
      <span className="lab">{label}</span>
      <span className="row">
        <b>{row.base}</b>
        <Figure text={`${writeSigned(change, 1)}%`} className={classes('m end', change >= 0 ? 'up' : 'dn')} />
      </span>
    </div>
  );
}
