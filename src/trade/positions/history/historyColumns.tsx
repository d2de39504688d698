/*
 * Describes how a journal trade is laid out as a table row, one entry per column. Each entry pairs
 * an id, a catalogue key for the heading and a width with a function that turns the trade into the
 * cell's content. The list is a module constant, so it keeps its identity between renders, and its
 * cells call `translate` directly because hooks can't be used outside a component.
 */
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import { Outcome } from '#blocks/trades/Outcome';
import { tradeDirection } from '#blocks/trades/tradeDirection';
import { closeReasonShortLabel } from '#core/format/closeReasons';
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { formatPrice } from '#core/format/prices';
import { formatSignedUsd } from '#core/format/signedUsd';
import { translate } from '#i18n/catalogue';
import type { JournalTrade } from '#records/journal';
import type { Column } from '#ui/Column';
import { Figure } from '#ui/Figure';
import { Side } from '#ui/Side';

/**
 * Class for the colour of an amount. Zero counts as a gain, so 0 gives 'up' and -0.5 gives 'dn'.
 */
const gain = (amount: number) => (amount >= 0 ? 'up' : 'dn');

export const HISTORY_COLUMNS: readonly Column<JournalTrade>[] = [
  {
    id: 'pair',
    head: 'positionsCard.kvPair',
    width: 11,
    // The title is translated when the cell is drawn, not when the module loads. Opening the pair
    // here doesn't change the panel, unlike the chart button in the trade's dialog.
    cell: ({ pair }) => (
      <PairCell
        pair={pair}
        title={translate('positionsCard.openChartTitle', { pair })}
        onOpen={() => openPair({ symbol: pair })}
      />
    ),
  },
  {
    id: 'side',
    head: 'positionsCard.colSide',
    width: 8,
    cell: (trade) => <Side of={tradeDirection(trade)} />,
  },
  {
    id: 'entry',
    head: 'positionsCard.colEntry',
    width: 9,
    isFigure: true,
    cell: ({ entry }) => formatPrice(entry),
  },
  {
    id: 'exit',
    head: 'positionsCard.kvExit',
    width: 9,
    isFigure: true,
    cell: ({ exit }) => formatPrice(exit),
  },
  {
    id: 'pnl',
    head: 'positionsCard.colPnl',
    width: 9,
    isFigure: true,
    cell: ({ pnl }) => <Figure text={formatSignedUsd(pnl)} className={`b ${gain(pnl)}`} />,
  },
  {
    id: 'rr',
    head: 'positionsCard.kvRr',
    width: 5,
    isFigure: true,
    cell: ({ rr }) => formatDecimals(rr),
  },
  {
    id: 'outcome',
    head: 'positionsCard.colOutcome',
    width: 7,
    cell: ({ outcome }) => <Outcome of={outcome} />,
  },
  {
    id: 'exchange',
    head: 'positionsCard.kvExchange',
    width: 9,
    // `||` rather than `??`, so an empty name gets the dash as well as a missing one.
    cell: ({ exchange }) => <span className="mu">{exchange || '—'}</span>,
  },
  {
    id: 'hold',
    head: 'positionsCard.colHold',
    width: 9,
    isFigure: true,
    cell: ({ duration_min }) => <span className="mu">{formatDurationMinutes(duration_min)}</span>,
  },
  {
    id: 'r',
    head: 'positionsCard.colR',
    width: 6,
    isFigure: true,
    // Only null and undefined give the dash; a multiple of 0 is a real result. The plus is added
    // here and a minus is left to the formatter, so 1.5 is led by '+' and 0 gets both the plus and
    // the 'up' class.
    cell: ({ r_multiple }) =>
      r_multiple === null || r_multiple === undefined ? (
        <span className="mu">—</span>
      ) : (
        <span className={gain(r_multiple)}>
          {r_multiple >= 0 && '+'}
          {formatDecimals(r_multiple)}
        </span>
      ),
  },
  {
    id: 'close',
    head: 'positionsCard.colClose',
    width: 13,
    // The cell has the short label, and the title keeps the reason as recorded. A null reason
    // becomes undefined, which leaves the title out.
    cell: ({ close_reason }) => (
      <span className="mu sm" title={close_reason ?? undefined}>
        {closeReasonShortLabel(close_reason)}
      </span>
    ),
  },
];
