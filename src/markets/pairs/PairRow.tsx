/*
 * Renders one pair as a table row with its price, change, trend curve and turnover, and a star
 * button beside it for the watchlist. The row changes nothing itself: presses go up through
 * `onOpen` and `onStar`, and the new state comes back as props. A null change is shown muted,
 * while 0 is coloured like a rise.
 */
import { Star } from 'lucide-react';
import { type MouseEvent, memo } from 'react';
import { useJustChanged } from '#base/useJustChanged';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { formatVolumeShort } from '#core/format/compactAmounts';
import { formatChangeBadge } from '#core/format/percents';
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { offControl } from '#ui/offControl';
import { PressableRow } from '#ui/PressableRow';
import { MiniTrend } from './MiniTrend';
import type { MarketRow } from './marketRows';

interface PairRowProps {
  readonly row: MarketRow;
  /**
   * Goes to the trend curve only; the other figures come from `row`.
   */
  readonly exchange: string | undefined;
  readonly isWatched: boolean;
  /** Whether the watchlist is being changed. */
  readonly isBusy: boolean;
  /**
   * Takes the row as an argument, so that one function can serve all rows. It must keep its
   * identity between renders, or the memo has no effect.
   */
  readonly onOpen: (row: MarketRow) => void;
  /**
   * Gets just the symbol; the receiver decides whether that adds or removes the pair.
   */
  readonly onStar: (symbol: string) => void;
}

/** Row of a pair. Memoised, so that scrolling and new prices render only the rows that change. */
export const PairRow = memo(function PairRow({ row, exchange, isWatched, isBusy, onOpen, onStar }: PairRowProps) {
  const t = useTranslate();
  // Asked at the moment of a press, together with the click count. `detail` is 0 from the keyboard
  // and 1 for a first click, so both pass that check, while the second click of a double click has
  // 2 and is dropped.
  const hasJustChanged = useJustChanged(isWatched);
  const { symbol, base, price, change, turnover } = row;
  const starLabel = t(isWatched ? 'markets.starRemove' : 'markets.starAdd');
  const star = (
    <button
      {...offControl({
        disabled: isBusy,
        title: starLabel,
        // The second press of a double click would undo the first.
        onClick: ({ detail }: MouseEvent) => detail < 2 && !hasJustChanged() && onStar(symbol),
      })}
      type="button"
      className={classes('star', isWatched && 'on')}
      aria-label={`${starLabel}: ${symbol}`}
    >
      <span className="vh">{isWatched ? '★' : '☆'}</span>
      <Icon of={Star} />
    </button>
  );
  return (
    <PressableRow
      head={
        <>
          <CoinIcon symbol={symbol} alt="" />
          <b className={base.length > 5 ? 'long' : undefined}>{base}</b>
        </>
      }
      beside={star}
      title={t('markets.openPair', { pair: symbol })}
      onOpen={() => onOpen(row)}
    >
      <td className="r">
        <Figure text={formatPrice(price)} />
      </td>
      <td className={classes('r', change === null ? 'mu' : change >= 0 ? 'up' : 'dn')}>
        <Figure text={formatChangeBadge(change).text} />
      </td>
      <td className="r">
        <MiniTrend symbol={symbol} exchange={exchange} change={change} />
      </td>
      <td className="r f2">
        <Figure text={formatVolumeShort(turnover)} />
      </td>
    </PressableRow>
  );
});
