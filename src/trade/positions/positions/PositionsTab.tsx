import { type ComponentType, useCallback } from 'react';
import { positionsQuery } from '#core/data/trading/positions';
import type { ListedPosition } from '#core/data/trading/settlingStore';
import { tradingAccess } from '#core/data/tradingAccess';
import { useTradingRequest } from '#core/data/useTradingRequest';
import { refusalText } from '#core/format/refusalText';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Position } from '#records/trading';
import { NeedsApiKey } from '#trade/positions/NeedsApiKey';
import { classes } from '#ui/classes';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { LongTableRows, MOST_DRAWN } from '#ui/LongTableRows';
import { Table } from '#ui/Table';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { useRowDialog } from '#ui/useRowDialog';
import { useWidthUpTo } from '#ui/useWidthUpTo';
import { ClosePosition } from './ClosePosition';
import { EditPosition } from './EditPosition';
import type { DialogKind, PositionDialogProps } from './PositionDialogProps';
import { PositionRow } from './PositionRow';
import { NARROW_COLUMNS, PHONE_COLUMNS, POSITION_COLUMNS, type PositionColumn, WIDE_COLUMNS } from './positionColumns';
import { usePositionActions } from './usePositionActions';
import './positionsTab.css';

const DIALOGS: Readonly<Record<DialogKind, ComponentType<PositionDialogProps>>> = {
  edit: EditPosition,
  close: ClosePosition,
};

/** All other columns are figures, aligned to the right. */
const UNALIGNED: ReadonlySet<PositionColumn> = new Set(['pair', 'source', 'actions']);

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
  const columns = usePhoneWidth() ? PHONE_COLUMNS : isNarrow ? NARROW_COLUMNS : WIDE_COLUMNS;
  const { opened, open, close } = useRowDialog<Opened>();
  const actions = usePositionActions(opened?.about.position.id);

  const { refetch } = positions;
  const openDialog = useCallback(
    (kind: DialogKind, position: Position) => {
      open({ kind, position });
      // No event reports a stop that a bot moves along, and the list may be half a minute old.
      refetch();
    },
    [open, refetch],
  );

  if (access === 'none') return <NeedsApiKey />;
  const rowOf = (position: ListedPosition) => (
    <PositionRow key={position.id} position={position} columns={columns} onOpen={openDialog} />
  );
  const Dialog = opened && DIALOGS[opened.about.kind];
  return (
    <>
      <ListStates
        items={positions.data}
        request={request}
        loading={t('positionsCard.loadingPositions')}
        failed={`${t('positionsCard.positionsLoadError')} ${refusalText(positions.error, { fallback: t('positionsCard.unknownError') })}`}
        empty={<EmptyState title={t('positionsCard.noActivePositions')} />}
        expected={4}
      >
        {(rows) => (
          <Table label={t('positionsCard.tabPositions')} tall>
            <thead>
              <tr>
                {columns.map((column) => (
                  <th key={column} className={classes(`col-${column}`, !UNALIGNED.has(column) && 'r')}>
                    {column === 'actions' ? (
                      <span className="vh">{t(POSITION_COLUMNS.actions)}</span>
                    ) : (
                      t(POSITION_COLUMNS[column])
                    )}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              <LongTableRows items={rows} keyOf={({ id }) => id} rowHeight={44}>
                {rowOf}
              </LongTableRows>
            </tbody>
          </Table>
        )}
      </ListStates>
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
