/*
 * Shows the same list twice, in a panel and in a table, and lets chips switch both between five
 * states. The chosen name looks up items and an error flag, and these go with the texts into one
 * object that both ListStates receive. Asking for the data again is played by switching to the
 * state with rows.
 */
import { useState } from 'react';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { Table } from '#ui/Table';
import { Section } from '#workbench/Section';
import { useSay } from '#workbench/useSay';

const PAIRS = ['BTCUSDT', 'ETHUSDT'];
/**
 * Missing items and an empty array are different things: undefined means nothing has arrived yet,
 * [] that the answer held nothing. The error flag is separate, so 'failed poll' can have rows and
 * an error together.
 */
const STATES = {
  loading: { items: undefined, isError: false },
  failed: { items: undefined, isError: true },
  empty: { items: [], isError: false },
  rows: { items: PAIRS, isError: false },
  'failed poll': { items: PAIRS, isError: true },
} as const;

/**
 * Names are written out again, as Object.keys would widen them to string and setState would no
 * longer accept a chip's value. A new state has to be added in both places.
 */
const CHIPS = (['loading', 'failed', 'empty', 'rows', 'failed poll'] as const).map((value) => ({
  value,
  label: value,
}));

/** One list in a panel and in a table, in each of its states. */
export function Lists() {
  const say = useSay();
  const [state, setState] = useState<keyof typeof STATES>('failed poll');
  // The head's count comes from items too: undefined while loading or failed, 0 when empty, 2 with
  // rows.
  const { items, isError } = STATES[state];
  // One object for both places keeps panel and table in the same state. A retry from either always
  // ends in 'rows', whichever state it started from.
  const list = {
    items,
    request: { isError, isFetching: false, refetch: () => setState('rows') },
    loading: say('Memuat posisi', 'Loading positions'),
    failed: say('Posisi gagal dimuat.', 'Positions could not be loaded.'),
  };
  const none = say('Belum ada posisi aktif', 'No active positions yet');
  return (
    <Section title="A list in all its states">
      <div className="bleed">
        <PanelHead
          title={say('Posisi aktif', 'Active positions')}
          count={items?.length}
          end={
            <a className="link" href="#trade">
              {say('Buka Trade', 'Open Trade')}
            </a>
          }
        >
          <Chips label={say('Keadaan', 'State')} chips={CHIPS} value={state} onChange={setState} />
        </PanelHead>
        <ListStates {...list} empty={<EmptyState title={none} />}>
          {(pairs) => (
            <ul className="body">
              {pairs.map((pair) => (
                <li key={pair}>{pair}</li>
              ))}
            </ul>
          )}
        </ListStates>
        <Table label={say('Posisi', 'Positions')}>
          <tbody>
            <ListStates {...list} empty={none} columns={2}>
              {(pairs) =>
                pairs.map((pair) => (
                  <tr key={pair}>
                    <th scope="row">{pair}</th>
                    <td className="r">63,480.00</td>
                  </tr>
                ))
              }
            </ListStates>
          </tbody>
        </Table>
      </div>
    </Section>
  );
}
