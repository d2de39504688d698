/*
 * Shows a strip of totals and a grid of pressable tiles, one for each sample bot. The tiles hold
 * buttons of their own, so every press is written to one shared text at the top, where it can be
 * seen which handler ran. The totals are fixed numbers of their own and are not summed from the
 * bots.
 */
import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { IconButton } from '#ui/IconButton';
import { PressableTile } from '#ui/PressableTile';
import { Stat } from '#ui/Stat';
import { StatStrip } from '#ui/StatStrip';
import { Tag } from '#ui/Tag';
import { Tiles } from '#ui/Tiles';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * One bot in profit, one in loss and one without a result yet. Null is not zero here: it goes on
 * to the figures as null, and the percent sign is added only to a number, since a template would
 * otherwise print null%.
 */
const BOTS = [
  { pair: 'BTCUSDT', realised: 142.36, net: 11.42 },
  { pair: 'ETHUSDT', realised: -88.14, net: -5.56 },
  { pair: '1000PEPEUSDT', realised: null, net: null },
] as const;

export function Tiling() {
  const say = useSay();
  // A log of presses, empty until the first one. Opening a tile adds the bare pair, pausing adds
  // it after ‖ and deleting after ×, so opening BTCUSDT and then pausing it gives BTCUSDT
  // ‖BTCUSDT. The updates build on the old text, so two presses handled before the next render
  // would both be kept.
  const [opened, setOpened] = useState('');
  // The totals agree with each other: 431.26 realised less 76 unrealised is 355.26, which is 5.38%
  // of the capital of 6,600. A change to one calls for a change to the ROI, in its text and its
  // result. The ETHUSDT tile is always the current one, whichever is pressed.
  return (
    <Section title="Totals and tiles" wide>
      <output className="sm mu">{opened || say('Belum ada yang dibuka', 'Nothing opened yet')}</output>
      <div className="bleed">
        <StatStrip label={say('Ringkasan bot', 'All bots')}>
          <Stat label={say('Modal', 'Capital')}>
            <Figure text="$6,600" />
          </Stat>
          <Stat label={say('PnL terealisasi', 'Realised PnL')}>
            <ResultFigure amount={431.26} />
          </Stat>
          <Stat label={say('PnL belum terealisasi', 'Unrealised PnL')}>
            <ResultFigure amount={-76} />
          </Stat>
          <Stat label="ROI">
            <Figure text="+5.38%" result={5.38} />
          </Stat>
          <Stat label={say('Rugi hari ini', 'Loss today')}>
            <ResultFigure amount={null} />
          </Stat>
        </StatStrip>
      </div>
      <div className="bleed">
        <Tiles label={say('Bot grid', 'Grid bots')} minWidth={280}>
          {BOTS.map(({ pair, realised, net }) => (
            <PressableTile
              key={pair}
              label={say(`Buka bot ${pair}`, `Open the bot of ${pair}`)}
              current={pair === 'ETHUSDT'}
              onOpen={() => setOpened((old) => `${old} ${pair}`)}
            >
              <div className="stack">
                <PairCell pair={pair} quote size="l" detail={say('24 hari · 40 grid', '24d · 40 grids')}>
                  <span title={say('Leverage tiga kali', 'Three times leverage')}>
                    <Tag outlined>3×</Tag>
                  </span>
                </PairCell>
                <div className="some">
                  <Stat label={say('Terealisasi', 'Realised')}>
                    <ResultFigure amount={realised} />
                  </Stat>
                  <Stat label={say('Bersih', 'Net')}>
                    <Figure text={net === null ? null : `${net}%`} result={net} />
                  </Stat>
                </div>
                <div className="row">
                  <Button look="quiet" size="sm" onClick={() => setOpened((old) => `${old} ‖${pair}`)}>
                    {say('Jeda', 'Pause')}
                  </Button>
                  <Button look="quiet" size="sm" disabled>
                    {say('Duplikat', 'Clone')}
                  </Button>
                  <IconButton
                    icon={Trash2}
                    label={say(`Hapus bot ${pair}`, `Delete the bot of ${pair}`)}
                    onClick={() => setOpened((old) => `${old} ×${pair}`)}
                  />
                </div>
              </div>
            </PressableTile>
          ))}
        </Tiles>
      </div>
    </Section>
  );
}
