/*
 * Shows three fixed positions in two tables: in the first a row opens something as a whole, in the
 * second it unfolds to show details. Both tables write to one running text at the top, so it can
 * be seen which handler ran and in what order. The second also keeps which row is unfolded.
 * Everything sits within a single MarketWSProvider, so the live prices in the rows have it above
 * them.
 */
import { useState } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { formatPrice } from '#core/format/prices';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { Button } from '#ui/Button';
import { ExpandableRow } from '#ui/ExpandableRow';
import { KeyValue } from '#ui/KeyValue';
import { PressableRow } from '#ui/PressableRow';
import { Source } from '#ui/Source';
import { Table } from '#ui/Table';
import { Tag } from '#ui/Tag';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

/**
 * Each pair may occur once only, since it is the row key in both tables and decides which row is
 * unfolded. The last position has no entry and no result yet, and the null entry alone makes the
 * row show the OPENING tag, disables its button and explains why in the title. The const assertion
 * keeps side, exchange and source as exact words and not as any string.
 */
const POSITIONS = [
  { pair: 'BTCUSDT', side: 'long', exchange: 'bybit', source: 'manual', entry: 63480, pnl: 129.68 },
  { pair: 'ETHUSDT', side: 'short', exchange: 'bybit', source: 'auto', entry: 3182.5, pnl: -60.9 },
  { pair: '1000PEPEUSDT', side: 'long', exchange: 'okx', source: 'grid', entry: null, pnl: null },
] as const;

/**
 * Rows of the first table hold a button of their own inside a pressable row, and in the second the
 * pair can be pressed apart from the toggle. The times there are made from the row's index: 12-0
 * followed by index + 1 gives 12-01 to 12-03, a pattern that holds for nine rows at most.
 */
export function Rows() {
  const say = useSay();
  // A log and not just the latest pair: opening adds the name, closing adds it with × in front, so
  // opening ETHUSDT and then closing BTCUSDT appends ETHUSDT ×BTCUSDT. A press that reached both
  // the button and its row would show up as two entries. For that the updater form is needed, as
  // two calls in one event would otherwise start from the same old text and the first would be
  // lost.
  const [opened, setOpened] = useState('');
  // One pair or null, so at most one row is unfolded. Unfolding ETHUSDT replaces BTCUSDT here and
  // thereby folds that row without a call from it, and folding the open row sets null. The first
  // row starts unfolded.
  const [expanded, setExpanded] = useState<string | null>('BTCUSDT');
  return (
    <MarketWSProvider>
      <Section title="Rows that open" wide>
        <output className="sm mu">{opened || say('Belum ada yang dibuka', 'Nothing opened yet')}</output>
        <div className="bleed">
          <Table label={say('Baris yang membuka chart', 'Rows that open a chart')} tall>
            <thead>
              <tr>
                <th>{say('Posisi', 'Position')}</th>
                <th>{say('Sumber', 'Source')}</th>
                <th className="r">Entry</th>
                <th className="r">Mark</th>
                <th className="r">PnL</th>
                <th>
                  <span className="vh">{say('Aksi', 'Actions')}</span>
                </th>
              </tr>
            </thead>
            <tbody>
              {POSITIONS.map(({ pair, side, exchange, source, entry, pnl }) => (
                <PressableRow
                  key={pair}
                  head={
                    <PairCell pair={pair} side={side} detail={exchange}>
                      {entry === null && <Tag tone="brand">{say('DIBUKA', 'OPENING')}</Tag>}
                    </PairCell>
                  }
                  title={say(`Buka chart ${pair}`, `Open the chart of ${pair}`)}
                  current={pair === 'ETHUSDT'}
                  onOpen={() => setOpened((old) => `${old} ${pair}`)}
                >
                  <td>
                    <Source of={source} />
                  </td>
                  <td className="r">{formatPrice(entry)}</td>
                  <td className="r">
                    <LiveFigure pair={pair} exchange={exchange} known={entry} />
                  </td>
                  <td className="r">
                    <ResultFigure amount={pnl} className="b" />
                  </td>
                  <td className="r">
                    <Button
                      look="quietDanger"
                      size="sm"
                      about={pair}
                      disabled={entry === null}
                      title={entry === null ? say('Masih dibuka', 'Still being opened') : undefined}
                      onClick={() => setOpened((old) => `${old} ×${pair}`)}
                    >
                      {say('Tutup', 'Close')}
                    </Button>
                  </td>
                </PressableRow>
              ))}
            </tbody>
          </Table>
        </div>
      </Section>
      <Section title="Rows that show more" wide>
        <div className="bleed">
          <Table label={say('Riwayat trade', 'Past trades')}>
            <thead>
              <tr>
                <th>{say('Waktu', 'Time')}</th>
                <th>Pair</th>
                <th className="r">PnL</th>
              </tr>
            </thead>
            <tbody>
              {POSITIONS.map(({ pair, pnl }, index) => (
                <ExpandableRow
                  key={pair}
                  head={<span className="n">12-0{index + 1} 14:05</span>}
                  isOpen={expanded === pair}
                  onToggle={(isOpen) => setExpanded(isOpen ? pair : null)}
                  detail={
                    <dl className="body">
                      <KeyValue label={say('Alasan ditutup', 'Why it was closed')}>
                        {say('Target tercapai', 'Target reached')}
                      </KeyValue>
                      <KeyValue label={say('Biaya buka dan tutup', 'Fees, open and close')}>$2.57</KeyValue>
                    </dl>
                  }
                >
                  <td>
                    <PairCell
                      pair={pair}
                      title={say(`Buka chart ${pair}`, `Open the chart of ${pair}`)}
                      onOpen={() => setOpened((old) => `${old} ${pair}`)}
                    />
                  </td>
                  <td className="r">
                    <ResultFigure amount={pnl} />
                  </td>
                </ExpandableRow>
              ))}
            </tbody>
          </Table>
        </div>
      </Section>
    </MarketWSProvider>
  );
}
