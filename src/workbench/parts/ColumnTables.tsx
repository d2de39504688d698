/*
 * Computes five hundred trades from their index and shows them in a table described by a list of
 * columns. A column brings its width, its cell and, where it can be sorted, the value to sort by.
 * The ids in `shown` choose the columns, and `openKey` names the row whose detail is open. No
 * randomness is used, so the rows are the same at every load.
 */
import { useState } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { formatDurationMinutes } from '#core/format/durations';
import { formatPrice } from '#core/format/prices';
import { formatSignedUsd } from '#core/format/signedUsd';
import { translate } from '#i18n/catalogue';
import type { Column } from '#ui/Column';
import { ColumnTable } from '#ui/ColumnTable';
import { Figure } from '#ui/Figure';
import { PanelHead } from '#ui/PanelHead';
import { Side } from '#ui/Side';
import { ToggleChips } from '#ui/ToggleChips';
import { upTo } from '#ui/upTo';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

const PAIRS = ['BTCUSDT', 'ETHUSDT', 'SOLUSDT', 'LINKUSDT', '1000PEPEUSDT'] as const;

/**
 * Remainders spread the values. Index 30 gives `03-26 06:05`, BTCUSDT, short, a result of 30 × 37
 * % 300 − 120 = 90 and 1590 minutes. Every seventh index has a null exit.
 */
const TRADES = upTo(500).map((index) => ({
  id: `${index}`,
  time: `03-${String(28 - (index % 28)).padStart(2, '0')} ${String(index % 24).padStart(2, '0')}:05`,
  pair: PAIRS[index % PAIRS.length] ?? 'BTCUSDT',
  side: index % 3 === 0 ? ('short' as const) : ('long' as const),
  entry: 64218.4 / (index + 1),
  exit: index % 7 === 0 ? null : 64730.1 / (index + 1),
  pnl: ((index * 37) % 300) - 120,
  minutes: (index * 53) % 4000,
}));
/**
 * Taken from the data, so a field added above is known to the columns at once.
 */
type Trade = (typeof TRADES)[number];

/**
 * The id is both the column's name and the field it reads, so the two can't drift apart. Its type
 * admits just the two price fields.
 */
const priced = (id: 'entry' | 'exit', head: string): Column<Trade> => ({
  id,
  head,
  width: 9,
  isFigure: true,
  // For `exit` this can be null, which the column has to allow.
  sortBy: (trade) => trade[id],
  cell: (trade) => formatPrice(trade[id]),
});

/**
 * The heads are catalogue keys, not texts; the chips below translate them. Pair and side have no
 * `sortBy`.
 */
const COLUMNS: readonly Column<Trade>[] = [
  {
    id: 'time',
    head: 'positionsCard.kvClosed',
    width: 10,
    // Zero padding makes text order equal time order: `03-09` comes before `03-10`, while `03-9`
    // would come after it.
    sortBy: ({ time }) => time,
    cell: ({ time }) => <Figure text={time} />,
  },
  {
    id: 'pair',
    head: 'positionsCard.kvPair',
    width: 11,
    cell: ({ pair }) => <PairCell pair={pair} onOpen={() => {}} />,
  },
  { id: 'side', head: 'positionsCard.colSide', width: 8, cell: ({ side }) => <Side of={side} /> },
  priced('entry', 'positionsCard.colEntry'),
  priced('exit', 'positionsCard.kvExit'),
  {
    id: 'pnl',
    head: 'positionsCard.colPnl',
    width: 9,
    isFigure: true,
    // Sorts by the number, as the formatted text would be compared character by character.
    sortBy: ({ pnl }) => pnl,
    cell: ({ pnl }) => <Figure text={formatSignedUsd(pnl)} result={pnl} className="b" />,
  },
  {
    id: 'hold',
    head: 'positionsCard.colHold',
    width: 9,
    isFigure: true,
    // Minutes again, not the formatted duration.
    sortBy: ({ minutes }) => minutes,
    cell: ({ minutes }) => formatDurationMinutes(minutes),
  },
];

export function ColumnTables() {
  const say = useSay();
  const isPhone = usePhoneWidth();
  // These must match column ids. `hold` is missing, so that column starts hidden.
  const [shown, setShown] = useState<readonly string[]>(['time', 'pair', 'side', 'entry', 'exit', 'pnl']);
  // A single key, so opening one row closes another; opening the same row again sets it to null.
  const [openKey, setOpenKey] = useState<string | null>(null);
  return (
    <Section title="A table from a list of columns" wide>
      <ToggleChips
        label={say('Kolom', 'Columns')}
        chips={COLUMNS.map(({ id, head }) => ({ value: id, label: translate(head) }))}
        values={shown}
        onChange={setShown}
      />
      <div className="bleed long-sample">
        <PanelHead title={say('Log trade', 'Trade log')} count={TRADES.length} />
        <ColumnTable
          label={say('Log trade', 'Trade log')}
          columns={COLUMNS}
          shown={shown}
          items={TRADES}
          keyOf={({ id }) => id}
          request={{ isError: false, isFetching: false, refetch: () => {} }}
          loading={say('Memuat trade', 'Loading trades')}
          failed={say('Trade gagal dimuat.', 'Trades could not be loaded.')}
          sorted={{ id: 'time', isDescending: true }}
          openLabel={({ pair, time }) => `${pair} ${time}`}
          onOpen={({ id }) => setOpenKey(openKey === id ? null : id)}
          openKey={openKey}
          detail={({ pair }) =>
            isPhone ? null : <p className="body">{say(`Semua tentang ${pair}`, `All about ${pair}`)}</p>
          }
        />
      </div>
    </Section>
  );
}
