/*
 * Loads the waiting zones of one kind and shows them in a table whose middle heads and rows are
 * supplied by the caller. ListStates decides between the loading, failed and empty texts and the
 * table. Pressing edit on a row opens a single dialog that lives outside the table, so it survives
 * even if its row disappears. The dialog is fed from the newest list by id, and therefore follows
 * refetches.
 */
import type { ComponentType, ReactNode } from 'react';
import { zonesQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Zone } from '#records/zones';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { useRowDialog } from '#ui/useRowDialog';
import { EditPending } from './EditPending';
import { PendingCells } from './PendingCells';
import { type PendingActions, usePendingActions } from './usePendingActions';

export interface PendingRowProps {
  readonly zone: Zone;
  readonly actions: PendingActions;
  readonly onEdit: () => void;
}

interface PendingListProps {
  readonly kind: Zone['kind'];
  readonly name: string;
  readonly loading: string;
  readonly failed: string;
  readonly empty: string;
  /** Heads of the columns between the pair and the actions. */
  readonly head: ReactNode;
  /**
   * Must render a whole table row: the pair first, then PendingCells with cells in the order of
   * head.
   */
  readonly Row: ComponentType<PendingRowProps>;
}

/** Waiting zones or signals, with the dialogs that change, cancel and execute them. */
export function PendingList({ kind, name, loading, failed, empty, head, Row }: PendingListProps) {
  const t = useTranslate();
  const zones = useServiceQuery(zonesQuery({ kind }));
  // Stays undefined until data arrives, while a response without items becomes an empty list. This
  // keeps "not loaded" apart from "nothing waiting".
  const items = zones.data && (zones.data.items ?? []);
  // One set of actions serves the whole list, so while a cancel runs, the cancel button is busy in
  // every row.
  const actions = usePendingActions();
  const { opened, open, close } = useRowDialog<Zone>();
  // Undefined once the opened zone has left the list. The dialog then falls back to the record it
  // was opened with and is told that the zone is gone.
  const current = items?.find(({ id }) => id === opened?.about.id);

  return (
    <>
      <ListStates items={items} request={zones} loading={loading} failed={failed} empty={<EmptyState title={empty} />}>
        {(rows) => (
          <Table label={name} tall>
            <thead>
              <tr>
                <th>{t('positionsCard.kvPair')}</th>
                <PendingCells
                  actions={
                    <th className="actions">
                      <span className="vh">{t('positionsCard.colActions')}</span>
                    </th>
                  }
                >
                  {head}
                </PendingCells>
              </tr>
            </thead>
            <tbody>
              {rows.map((zone) => (
                <Row
                  key={zone.id}
                  zone={zone}
                  actions={actions}
                  onEdit={() => {
                    // Opens at once with the listed record; the refetched one takes its place
                    // through current when it arrives.
                    open(zone);
                    // Another device may have changed the zone since the list was loaded.
                    zones.refetch();
                  }}
                />
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
      {opened && (
        <EditPending
          key={opened.number}
          open={opened.isOpen}
          onClose={close}
          zone={current ?? opened.about}
          isGone={!current}
        />
      )}
    </>
  );
}
