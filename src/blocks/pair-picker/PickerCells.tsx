/*
 * Renders the cells of one picker row: star, pair, price, change over 24 hours and volume. The row
 * element and the choice of a pair belong to the list around it. A press on the star is only
 * reported through `onStar`; the icon follows `inWatchlist` of the row, so it flips when the row's
 * data does.
 */
import { Info } from 'lucide-react';
import { useJustChanged } from '#base/useJustChanged';
import { PairCell } from '#blocks/pairs/PairCell';
import { formatPickerVolume } from '#core/format/compactAmounts';
import { formatChangeBadge } from '#core/format/percents';
import { formatPrice } from '#core/format/prices';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { BookmarkIcon } from './BookmarkIcon';
import type { PickerRow } from './usePickerRows';

interface PickerCellsProps {
  readonly row: PickerRow;
  /** Whether the exchange settles in dollars instead of a stablecoin. */
  readonly isInUsd: boolean;
  /**
   * Handed to the star button, so that the list decides whether the Tab key stops there.
   */
  readonly tabIndex: 0 | -1;
  readonly onStar: () => void;
}

export function PickerCells({ row, isInUsd, tabIndex, onStar }: PickerCellsProps) {
  const t = useTranslate();
  // The three figures may be null. A null change is muted, while a change of exactly 0 gets the
  // class `up`.
  const { symbol, base, price, change, volume, inWatchlist } = row;
  // Asked inside the click handler, not while rendering, so a click that lands just after the star
  // has flipped doesn't flip it back.
  const hasJustChanged = useJustChanged(inWatchlist);
  // Names what a press will do, not the present state. The `aria-label` adds the symbol, since the
  // text alone would be the same in many rows.
  const starLabel = t(inWatchlist ? 'pairPicker.starRemove' : 'pairPicker.starAdd');
  return (
    <>
      <td className="star">
        <button
          type="button"
          className={classes('icon-btn', inWatchlist && 'on')}
          tabIndex={tabIndex}
          title={starLabel}
          aria-label={`${starLabel}: ${symbol}`}
          // The second click of a double click would undo the first one.
          onClick={({ detail }) => detail < 2 && !hasJustChanged() && onStar()}
        >
          <BookmarkIcon filled={inWatchlist} />
        </button>
      </td>
      <th scope="row">
        <PairCell pair={base}>
          <span className="quote">{isInUsd ? 'USD' : 'USDT'}</span>
          {isInUsd && (
            <span className="margin" title={t('pairPicker.marginBadgeTitle')}>
              <span className="vh">ⓘ</span>
              <Icon of={Info} size="s" />
            </span>
          )}
        </PairCell>
      </th>
      <td className="r">
        <Figure text={formatPrice(price)} />
      </td>
      <td className={classes('r', change === null ? 'mu' : change >= 0 ? 'up' : 'dn')}>
        <Figure text={formatChangeBadge(change).text} />
      </td>
      <td className="r volume">
        <Figure text={formatPickerVolume(volume)} className="mu" />
      </td>
    </>
  );
}
