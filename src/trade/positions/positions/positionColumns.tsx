/*
 * Defines the columns of the positions table, each with an id, the key of its head and a function
 * that draws its cell. The FIRST lists name columns by these ids, so an id must be changed in both
 * places. The cells get the whole position and choose by its flags: while `settling` is set, live
 * figures and buttons give way to placeholders. Buttons report through `onOpen`, which the caller
 * supplies once for all rows.
 */
import { numberOrNull } from '#base/numberOrNull';
import { RowSource } from '#blocks/trades/RowSource';
import type { ListedPosition } from '#core/data/trading/settlingStore';
import { pairName } from '#core/format/pairName';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { translate } from '#i18n/catalogue';
import { RowActions } from '#trade/positions/RowActions';
import { RowPair } from '#trade/positions/RowPair';
import type { Column } from '#ui/Column';
import { Figure } from '#ui/Figure';
import { Tag } from '#ui/Tag';
import { ExitScale } from './ExitScale';
import type { DialogKind } from './PositionDialogProps';
import { PositionResult } from './PositionResult';
import { targetsOf } from './targetsOf';
import { useLiveMark } from './useLiveMark';

/** First columns where the table is wider than its card: what a position earns and its exits need no scrolling. */
export const FIRST_IF_NARROW = ['pair', 'result', 'exits', 'mark', 'entry', 'liquidation', 'qty'];

/** First columns on phones: the result and the close button need no scrolling. */
export const FIRST_ON_PHONES = ['pair', 'result', 'actions', 'exits', 'mark', 'entry', 'qty', 'liquidation'];

/** Cells that follow the market subscribe to it themselves. */
export const positionColumns = (
  onOpen: (dialog: DialogKind, position: ListedPosition) => void,
): readonly Column<ListedPosition>[] => [
  {
    id: 'pair',
    head: 'positionsCard.colPosition',
    // The four flags don't exclude each other here, so several tags may stand side by side, in
    // this order.
    cell: ({ pair, exchange, direction, orphan, settling, growing, mayBeClosing }) => (
      <RowPair pair={pair} exchange={exchange} side={direction}>
        {orphan && tag('bear', 'positionsCard.orphanTag', 'positionsCard.orphanTitle')}
        {settling && tag('brand', 'positionsCard.openingTag', 'positionsCard.openingTitle')}
        {growing && tag('brand', 'positionsCard.growingTag', 'positionsCard.growingTitle')}
        {mayBeClosing && tag('warn', 'positionsCard.closingTag', 'positionsCard.mayBeClosing')}
      </RowPair>
    ),
  },
  { id: 'source', head: 'positionsCard.colSource', cell: ({ source }) => <RowSource of={source} /> },
  {
    id: 'qty',
    head: 'positionsCard.colQty',
    isFigure: true,
    // Below 1 the second argument is 3, otherwise 2: a quantity of 0.125 gets 3, and 1 already
    // gets 2.
    cell: ({ qty, pair }) => (
      <>
        {formatQuantity(qty, Number(qty) < 1 ? 3 : 2)} <span className="mu">{pairName(pair).base}</span>
      </>
    ),
  },
  {
    id: 'entry',
    head: 'positionsCard.colEntry',
    isFigure: true,
    // Null counts as 0, so a missing entry price and one of 0 both show a dash.
    cell: ({ entry_price }) => ((numberOrNull(entry_price) ?? 0) > 0 ? formatPrice(entry_price) : '—'),
  },
  {
    id: 'mark',
    head: 'positionsCard.colMark',
    isFigure: true,
    // MarkPrice is mounted only once the position has settled, so until then this cell subscribes
    // to no price.
    cell: (position) => (position.settling ? '—' : <MarkPrice position={position} />),
  },
  {
    id: 'liquidation',
    head: 'positionsCard.colLiq',
    isFigure: true,
    // A position that is still settling gets a dash without a title. A settled one without a
    // liquidation price gets the same dash with a title that explains it.
    cell: ({ settling, liq_price }) =>
      settling || !liq_price ? (
        <span className="mu" title={settling ? undefined : translate('positionsCard.liqUnreportedTitle')}>
          —
        </span>
      ) : (
        <span className="dnq" title={translate('positionsCard.liqRealTitle')}>
          {formatPrice(liq_price)}
        </span>
      ),
  },
  {
    id: 'exits',
    head: 'positionsCard.colSlTp',
    isFigure: true,
    // The stop comes first, then the targets. An empty list of targets joins to an empty string,
    // and `||` turns that into a dash.
    cell: (position) => (
      <div className="exits">
        <span className="dnq">{formatPrice(position.sl_price)}</span> <span className="mu">·</span>{' '}
        <span className="upq">{targetsOf(position).map(formatPrice).join(' / ') || '—'}</span>
        {!position.settling && <ExitScale position={position} />}
      </div>
    ),
  },
  {
    id: 'result',
    head: 'positionsCard.colUpnl',
    isFigure: true,
    // Both branches end in a figure or its placeholder, and PositionResult with its live data is
    // left out while settling.
    cell: (position) => (position.settling ? <Figure text={null} /> : <PositionResult position={position} />),
  },
  {
    id: 'actions',
    head: 'positionsCard.colActions',
    isActions: true,
    cell: (position) => {
      // This check comes before the one for orphans, so a position with both flags shows the
      // settling text.
      if (position.settling) return noAction('positionsCard.settlingActionText', 'positionsCard.settlingActionTitle');
      if (position.orphan) return noAction('positionsCard.orphanActionText', 'positionsCard.orphanActionTitle');
      return (
        <RowActions
          about={`${position.pair} ${position.exchange}`}
          edit={{ title: translate('positionsCard.editBtnTitle'), onClick: () => onOpen('edit', position) }}
          end={{
            title: translate('positionsCard.closeBtnTitle'),
            // Passes on the position this cell was last drawn with. The dialog opened from it
            // therefore starts from the figures in the row.
            onClick: () => onOpen('close', position),
            children: translate('positionsCard.closeBtn'),
          }}
        />
      );
    },
  },
];

/**
 * Takes translation keys, not finished texts. As a `const` it exists only after the module has
 * loaded, which is enough because the cells call it later, when they are drawn.
 */
const tag = (tone: 'bear' | 'brand' | 'warn', text: string, title: string) => (
  <span title={translate(title)}>
    <Tag tone={tone}>{translate(text)}</Tag>
  </span>
);

/** Replaces the buttons, and says why there are none. */
const noAction = (text: string, why: string) => (
  <span className="mu" title={translate(why)}>
    {translate(text)}
  </span>
);

/**
 * A component rather than a plain function like the helpers above, because useLiveMark is a hook
 * and needs a component to hold its subscription.
 */
function MarkPrice({ position }: { readonly position: ListedPosition }) {
  const { mark, look } = useLiveMark(position);
  return <Figure className={look} text={formatPrice(mark)} />;
}
