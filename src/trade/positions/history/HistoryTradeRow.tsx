/*
 * Draws a closed trade as a row of figures, with its side, outcome and reason for closing.
 * Pressing the row hands the whole trade to `onOpen`, while the pair has its own action. Missing
 * values are replaced cell by cell, so an incomplete trade still fills all columns. It holds no
 * state, and the memo skips it while trade and callback stay the same.
 */
import { memo } from 'react';
import { PairCell } from '#blocks/pairs/PairCell';
import { openPair } from '#blocks/screens/openPair';
import { Outcome } from '#blocks/trades/Outcome';
import { tradeDirection } from '#blocks/trades/tradeDirection';
import { closeReasonShortLabel } from '#core/format/closeReasons';
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { formatPrice } from '#core/format/prices';
import { formatSignedUsd } from '#core/format/signedUsd';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { Figure } from '#ui/Figure';
import { PressableRow } from '#ui/PressableRow';
import { Side } from '#ui/Side';

/**
 * Both props are compared by identity, so a list that creates a new `onOpen` in each render would
 * draw all its rows again.
 */
interface HistoryTradeRowProps {
  readonly trade: JournalTrade;
  readonly onOpen: (trade: JournalTrade) => void;
}

/**
 * A closed trade. Its pair opens the chart, the rest of the row its details. Scrolling draws only the rows that come into
 * sight.
 */
export const HistoryTradeRow = memo(function HistoryTradeRow({ trade, onOpen }: HistoryTradeRowProps) {
  const t = useTranslate();
  const { pair, entry, exit, pnl, rr, outcome, exchange, duration_min, r_multiple, close_reason } = trade;
  // Chooses the colour class for profit and R multiple. Zero counts as a gain: a trade that broke
  // even is 'up'.
  const gain = (amount: number) => (amount >= 0 ? 'up' : 'dn');
  // The R multiple is compared with null and undefined rather than tested for truth, because 0 is
  // a real result and must not turn into a dash. Its plus sign is added here: 1.5 gets a "+" in
  // front and the 'up' class, -1 gets 'dn' and no plus. An empty exchange does become a dash. The
  // last cell shows a short label for the reason and keeps the full value as its tooltip; a null
  // reason is passed as undefined, which leaves the attribute out.
  return (
    <PressableRow
      className="history-row"
      head={
        <span className="vh">
          {t('positionsCard.viewTradeDetailTitle')} {pair}
        </span>
      }
      title={t('positionsCard.viewTradeDetailTitle')}
      beside={
        <PairCell
          pair={pair}
          title={t('positionsCard.openChartTitle', { pair })}
          onOpen={() => openPair({ symbol: pair })}
        />
      }
      onOpen={() => onOpen(trade)}
    >
      <td>
        <Side of={tradeDirection(trade)} />
      </td>
      <td className="r">{formatPrice(entry)}</td>
      <td className="r">{formatPrice(exit)}</td>
      <td className="r">
        <Figure text={formatSignedUsd(pnl)} className={`b ${gain(pnl)}`} />
      </td>
      <td className="r">{formatDecimals(rr)}</td>
      <td>
        <Outcome of={outcome} />
      </td>
      <td className="mu">{exchange || '—'}</td>
      <td className="r mu">{formatDurationMinutes(duration_min)}</td>
      <td className="r">
        {r_multiple === null || r_multiple === undefined ? (
          <span className="mu">—</span>
        ) : (
          <span className={gain(r_multiple)}>
            {r_multiple >= 0 && '+'}
            {formatDecimals(r_multiple)}
          </span>
        )}
      </td>
      <td className="mu sm" title={close_reason ?? undefined}>
        {closeReasonShortLabel(close_reason)}
      </td>
    </PressableRow>
  );
});
