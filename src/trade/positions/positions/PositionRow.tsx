/*
 * Draws one open position as a table row. Each render builds a map from column name to cell
 * function, and the row calls these in the order of `columns`, so one set of cells serves each
 * layout. While a position is `settling`, the cells for mark, liquidation and result show a
 * placeholder and there are no buttons. Clicks on the buttons go out through `onOpen` with the
 * kind of dialog and the position.
 */
import { Fragment, memo, type ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { RowSource } from '#blocks/trades/RowSource';
import type { ListedPosition } from '#core/data/trading/settlingStore';
import { pairName } from '#core/format/pairName';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { useTranslate } from '#i18n/useTranslate';
import { RowPair } from '#trade/positions/RowPair';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { Tag } from '#ui/Tag';
import { ExitScale } from './ExitScale';
import type { DialogKind } from './PositionDialogProps';
import { PositionResult } from './PositionResult';
import { PHONE_COLUMNS, type PositionColumn } from './positionColumns';
import { targetsOf } from './targetsOf';
import { useLiveMark } from './useLiveMark';

interface PositionRowProps {
  readonly position: ListedPosition;
  /**
   * Compared by identity with PHONE_COLUMNS further down, so a copy with the same entries counts
   * as another layout.
   */
  readonly columns: readonly PositionColumn[];
  /**
   * Must stay the same function between renders, or `memo` can't skip rows whose position is
   * unchanged.
   */
  readonly onOpen: (dialog: DialogKind, position: ListedPosition) => void;
}

/**
 * An open position. Cells that follow the market subscribe to it themselves, and scrolling a long list renders only the
 * rows that come into view.
 */
export const PositionRow = memo(function PositionRow({ position, columns, onOpen }: PositionRowProps) {
  const t = useTranslate();
  const { pair, exchange, source, direction, qty, entry_price, liq_price, sl_price } = position;
  const { settling, growing, orphan, mayBeClosing } = position;
  // Null becomes 0, so the entry cell needs one check, `entry > 0`, to show a dash for both a
  // missing and a zero price.
  const entry = numberOrNull(entry_price) ?? 0;
  // Two targets give both prices with " / " between them. No targets give an empty string, which
  // the exits cell turns into a dash.
  const targets = targetsOf(position).map(formatPrice).join(' / ');
  // The Record type demands a cell for each PositionColumn. The values are functions, so a column
  // that isn't listed costs nothing.
  const cells: Readonly<Record<PositionColumn, () => ReactNode>> = {
    // The flags are checked separately, so one position can carry several tags.
    pair: () => (
      <RowPair pair={pair} exchange={exchange} side={direction}>
        {orphan && (
          <span title={t('positionsCard.orphanTitle')}>
            <Tag tone="bear">{t('positionsCard.orphanTag')}</Tag>
          </span>
        )}
        {settling && (
          <span title={t('positionsCard.openingTitle')}>
            <Tag tone="brand">{t('positionsCard.openingTag')}</Tag>
          </span>
        )}
        {growing && (
          <span title={t('positionsCard.growingTitle')}>
            <Tag tone="brand">{t('positionsCard.growingTag')}</Tag>
          </span>
        )}
        {mayBeClosing && (
          <span title={t('positionsCard.mayBeClosing')}>
            <Tag tone="warn">{t('positionsCard.closingTag')}</Tag>
          </span>
        )}
      </RowPair>
    ),
    source: () => (
      <td>
        <RowSource of={source} />
      </td>
    ),
    // A quantity of 0.125 passes 3 to formatQuantity, one of 12.5 passes 2.
    qty: () => (
      <td className="r">
        {formatQuantity(qty, Number(qty) < 1 ? 3 : 2)} <span className="mu">{pairName(pair).base}</span>
      </td>
    ),
    entry: () => <td className="r">{entry > 0 ? formatPrice(entry) : '—'}</td>,
    mark: () => <td className="r">{settling ? '—' : <MarkPrice position={position} />}</td>,
    // The dash has two reasons: while settling it has no title, but a missing liquidation price
    // gets one that explains it.
    liquidation: () => (
      <td className="r">
        {settling || !liq_price ? (
          <span className="mu" title={settling ? undefined : t('positionsCard.liqUnreportedTitle')}>
            —
          </span>
        ) : (
          <span className="dnq" title={t('positionsCard.liqRealTitle')}>
            {formatPrice(liq_price)}
          </span>
        )}
      </td>
    ),
    exits: () => (
      <td className="r exits">
        <span className="dnq">{formatPrice(sl_price)}</span> <span className="mu">·</span>{' '}
        <span className="upq">{targets || '—'}</span>
        {!settling && <ExitScale position={position} />}
      </td>
    ),
    result: () => <td className="r">{settling ? <Figure text={null} /> : <PositionResult position={position} />}</td>,
    actions: () => <td className="actions">{actions()}</td>,
  };
  return (
    <tr>
      {columns.map((column) => (
        <Fragment key={column}>{cells[column]()}</Fragment>
      ))}
    </tr>
  );

  // Hoisted, so the cell above can call it. Settling is checked first and wins if the position is
  // an orphan too.
  function actions() {
    if (settling) return <NoAction text="positionsCard.settlingActionText" why="positionsCard.settlingActionTitle" />;
    if (orphan) return <NoAction text="positionsCard.orphanActionText" why="positionsCard.orphanActionTitle" />;
    const about = `${pair} ${exchange}`;
    const edit = (
      <Button
        key="edit"
        look="quiet"
        size="sm"
        about={about}
        title={t('positionsCard.editBtnTitle')}
        onClick={() => onOpen('edit', position)}
      >
        {t('ui.edit')}
      </Button>
    );
    const close = (
      <Button
        key="close"
        look="quietDanger"
        size="sm"
        about={about}
        title={t('positionsCard.closeBtnTitle')}
        onClick={() => onOpen('close', position)}
      >
        {t('positionsCard.closeBtn')}
      </Button>
    );
    // Phones get the close button first. The buttons are returned as an array, which is why both
    // have a `key`.
    return columns === PHONE_COLUMNS ? [close, edit] : [edit, close];
  }
});

/**
 * A component of its own, so that a new price redraws this figure and not the row, and a settling
 * position, which doesn't mount it, has no subscription here.
 */
function MarkPrice({ position }: { readonly position: ListedPosition }) {
  const { mark, look } = useLiveMark(position);
  return <Figure className={look} text={formatPrice(mark)} />;
}

/** Replaces the buttons, and says why there are none. */
function NoAction({ text, why }: { readonly text: string; readonly why: string }) {
  const t = useTranslate();
  return (
    <span className="mu" title={t(why)}>
      {t(text)}
    </span>
  );
}
