import { type ComponentType, useMemo } from 'react';
import { positionsQuery } from '#core/data/trading/positions';
import { positionIdentityKey } from '#core/data/trading/tradingKeys';
import { tradingAccess } from '#core/data/tradingAccess';
import { useTradingRequest } from '#core/data/useTradingRequest';
import { refusalText } from '#core/format/refusalText';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { NeedsApiKey } from '#trade/positions/NeedsApiKey';
import { ColumnTable } from '#ui/ColumnTable';
import { EmptyState } from '#ui/EmptyState';
import { isTouchDevice } from '#ui/isTouchDevice';
import { MOST_DRAWN } from '#ui/LongTableRows';
import { useKeptOrder } from '#ui/useKeptOrder';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { usePointerOver } from '#ui/usePointerOver';
import { useRowDialog } from '#ui/useRowDialog';
import { useWidthUpTo } from '#ui/useWidthUpTo';
import { ClosePosition } from './ClosePosition';
import { EditPosition } from './EditPosition';
import type { DialogKind, PositionDialogProps } from './PositionDialogProps';
import { FIRST_IF_NARROW, FIRST_ON_PHONES, positionColumns } from './positionColumns';
import { usePositionActions } from './usePositionActions';
import './positionsTab.css';

const DIALOGS: Readonly<Record<DialogKind, ComponentType<PositionDialogProps>>> = {
  edit: EditPosition,
  close: ClosePosition,
};

const idOf = ({ id }: Position) => id;

interface Opened {
  readonly kind: DialogKind;
  readonly position: Position;
}

/** Open positions, and the dialogs that change and close them. */
export function PositionsTab() {
  const t = useTranslate();
  const positions = useServiceQuery(positionsQuery());
  const request = useTradingRequest(positions);
  const access = useLiveValue(tradingAccess);
  // Up to these widths the table may scroll sideways. Columns of long lists are wider.
  const isLong = (positions.data?.length ?? 0) > MOST_DRAWN;
  const isNarrow = useWidthUpTo(isLong ? 1400 : 1340);
  const first = usePhoneWidth() ? FIRST_ON_PHONES : isNarrow ? FIRST_IF_NARROW : undefined;
  const { opened, open, close } = useRowDialog<Opened>();
  const actions = usePositionActions(opened?.about.position.id);

  const { isOver, handlers } = usePointerOver();
  // A finger leaves the list unnoticed, and rows must not change places before its next tap. While the list is scrolled,
  // browsers keep rows in place by themselves.
  const isHeld = isOver && !isTouchDevice();
  // Kept by owner, since a provisional position gets another id once the service lists it.
  const rows = useKeptOrder('positions', positions.data ?? [], isHeld, positionIdentityKey);

  const { refetch } = positions;
  const columns = useMemo(
    () =>
      positionColumns((kind, position) => {
        open({ kind, position });
        // No event reports a stop that a bot moves along, and the list may be half a minute old.
        refetch();
      }),
    [open, refetch],
  );

  if (access === 'none') return <NeedsApiKey />;
  const Dialog = opened && DIALOGS[opened.about.kind];
  return (
    <>
      <div className="position-rows" {...handlers}>
        <ColumnTable
          label={t('positionsCard.tabPositions')}
          tall
          columns={columns}
          first={first}
          keyOf={idOf}
          items={positions.data && rows}
          request={request}
          loading={t('positionsCard.loadingPositions')}
          failed={`${t('positionsCard.positionsLoadError')} ${refusalText(positions.error, { fallback: t('positionsCard.unknownError') })}`}
          empty={<EmptyState title={t('positionsCard.noActivePositions')} />}
          expected={4}
        />
      </div>
      {opened && Dialog && (
        <Dialog
          key={opened.number}
          open={opened.isOpen}
          onClose={close}
          position={opened.about.position}
          current={positions.data?.find(({ id }) => id === opened.about.position.id) ?? null}
          actions={actions}
        />
      )}
    </>
  );
}
