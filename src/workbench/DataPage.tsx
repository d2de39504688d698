/*
 * Lists positions and resting orders, with buttons that run real mutations against them, and below
 * these shows preferences, risk and the state of seven queries. Both trading lists go through one
 * generic table: the caller supplies the query result, the draft to place and the last cell of a
 * row, while the table places orders itself. Click handlers start mutations and leave the lists
 * alone, so a change appears when the query results change. The providers and overlays wrap all
 * the panels, since a mutation started in one of them may need a modal or a toast.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { type ReactNode, useEffect } from 'react';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { exchangesQuery } from '#core/data/market';
import { preferencesQuery, profileQuery, savePreferencesMutation } from '#core/data/profile';
import { resetRiskOverridesMutation } from '#core/data/risk';
import { systemInfoQuery } from '#core/data/system';
import { closePositionMutation } from '#core/data/trading/closePositionMutation';
import { cancelOrderMutation, ordersQuery } from '#core/data/trading/orders';
import { placeTradeMutation } from '#core/data/trading/placeTradeMutation';
import { positionsQuery } from '#core/data/trading/positions';
import type { ListedOrder, ListedPosition } from '#core/data/trading/settlingStore';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { realtimeInvalidator } from '#core/realtime/realtimeInvalidator';
import { WSProvider } from '#core/realtime/WSProvider';
import type { OrderDraft } from '#records/trading';
import { GlobalReauthModal } from '#shell/overlays/GlobalReauthModal';
import { PairConflictModal } from '#shell/overlays/PairConflictModal';
import { ToastHost } from '#shell/overlays/ToastHost';
import { Button } from '#ui/Button';
import { ListStates } from '#ui/ListStates';
import { Logo } from '#ui/Logo';
import { PanelHead } from '#ui/PanelHead';
import { Segmented } from '#ui/Segmented';
import { Side } from '#ui/Side';
import { Table } from '#ui/Table';
import { ThemeToggle } from '#ui/ThemeToggle';
import { order } from './calls/sampleBodies';
import { QueryState } from './data/QueryState';
import './parts/parts.css';
import './data/data.css';

/** The data layer: queries that the trading screens use, and some mutations. */
export default function DataPage() {
  // The function itself is the effect, so whatever it returns serves React as the cleanup. The
  // empty list ties it to the mounting of the page; without that list it would run again after
  // each render.
  useEffect(realtimeInvalidator, []);
  return (
    <WSProvider>
      <header className="parts-bar">
        <Logo />
        <h1>Data</h1>
        <ThemeToggle />
      </header>
      <main className="plate data">
        <Positions />
        <RestingOrders />
        <Preferences />
        <Risk />
        <Queries />
      </main>
      <GlobalReauthModal />
      <PairConflictModal />
      <ToastHost />
    </WSProvider>
  );
}

/**
 * Row is a type parameter, so that the request and the ending of one list agree: a list of
 * positions can't be given a cell that expects orders.
 */
interface TradingListProps<Row extends ListedPosition | ListedOrder> {
  readonly title: string;
  /**
   * The whole query result is passed and not just its rows, because ListStates also needs it to
   * tell loading, failure and an empty list apart.
   */
  readonly request: UseQueryResult<readonly Row[], unknown>;
  /** Text of the button that adds a row. */
  readonly adds: string;
  /**
   * Supplies the pair in the button's text as well as the order that a click places, so the two
   * can't differ.
   */
  readonly draft: OrderDraft;
  /**
   * Draws the last cell of a settled row. It isn't called while a row is settling: the text "On
   * its way" takes the cell, so such a row offers no button to close or cancel it.
   */
  readonly ending: (row: Row) => ReactNode;
}

/**
 * Each click spreads the draft into a new object and gives it a fresh client_order_id, so two
 * clicks place two orders with different ids. The id comes last in the object and would therefore
 * replace one in the draft. The head's count is undefined until the query has data, and not 0.
 */
function TradingList<Row extends ListedPosition | ListedOrder>(props: TradingListProps<Row>) {
  const { title, request, adds, draft, ending } = props;
  const place = useServiceMutation(placeTradeMutation);
  return (
    <section>
      <PanelHead
        title={title}
        count={request.data?.length}
        end={
          <Button size="sm" onClick={() => place.run({ ...draft, client_order_id: crypto.randomUUID() })}>
            {adds} {draft.pair}
          </Button>
        }
      />
      <Table label={title}>
        <tbody>
          <ListStates
            items={request.data}
            request={request}
            columns={3}
            loading="Loading"
            failed="No answer"
            empty="None"
          >
            {(rows) =>
              rows.map((row) => (
                <tr key={row.id}>
                  <th scope="row">
                    <span className="row">
                      <b className="m">{row.pair}</b>
                      <Side of={row.direction} />
                    </span>
                  </th>
                  <td className="r">{row.qty}</td>
                  <td className="r">{row.settling ? 'On its way' : ending(row)}</td>
                </tr>
              ))
            }
          </ListStates>
        </tbody>
      </Table>
    </section>
  );
}

/**
 * Turns the sample order into a market order: type, price and tp_price are replaced, and the other
 * fields, the pair among them, stay as in the sample. The spread makes a new object, so the sample
 * that RestingOrders places unchanged isn't touched.
 */
function Positions() {
  const close = useServiceMutation(closePositionMutation);
  // The query hook is called inside the JSX, which is allowed because this return is reached on
  // each render. Under a condition it would break React's order of hooks.
  return (
    <TradingList
      title="Positions"
      request={useServiceQuery(positionsQuery())}
      adds="Buy"
      draft={{ ...order, type: 'market', price: null, tp_price: null }}
      ending={(position) => (
        <Button look="quietDanger" size="sm" about={position.pair} onClick={() => close.run(position)}>
          Close
        </Button>
      )}
    />
  );
}

/**
 * The select option takes the rows out of the page that the query answers with, since TradingList
 * expects a plain array.
 */
function RestingOrders() {
  // One mutation serves all the rows, so pending alone would mark each button as busy. Comparing
  // the id in its arguments with the row's limits that to the order being cancelled.
  const cancel = useServiceMutation(cancelOrderMutation);
  return (
    <TradingList
      title="Resting orders"
      request={useServiceQuery(ordersQuery('pending'), { select: (page) => page.data })}
      adds="Bid for"
      draft={order}
      ending={(resting) => (
        <Button
          look="quietDanger"
          size="sm"
          about={resting.pair}
          busy={cancel.pending && cancel.args?.id === resting.id}
          onClick={() => cancel.run(resting)}
        >
          Cancel
        </Button>
      )}
    />
  );
}

function Preferences() {
  const { data } = useServiceQuery(preferencesQuery());
  // While a save is pending, the choice being saved is shown before the stored one. With "id"
  // stored and "en" clicked, the control shows "en" at once; when the save ends, it shows what the
  // query holds, which is still "id" if the save failed and nothing else changed it. Before the
  // first answer the value is null and the control is disabled.
  const { run, pending, args } = useServiceMutation(savePreferencesMutation);
  return (
    <section>
      <PanelHead title="Preferences" />
      <div className="body">
        <Segmented
          label="Language"
          segments={[
            { value: 'id', label: 'Indonesia' },
            { value: 'en', label: 'English' },
          ]}
          value={(pending && args?.language) || (data?.language ?? null)}
          onChange={(language) => run({ language })}
          disabled={!data}
        />
      </div>
    </section>
  );
}

/** Resetting needs a recent sign-in: otherwise `GlobalReauthModal` asks for the password. */
function Risk() {
  const reset = useServiceMutation(resetRiskOverridesMutation);
  return (
    <section>
      <PanelHead title="Risk" />
      <div className="body">
        <Button onClick={() => reset.run()}>Reset risk</Button>
      </div>
    </section>
  );
}

/**
 * Preferences, positions and pending orders are requested with the same calls as in the panels
 * above, so their state can be compared with what those panels show.
 */
function Queries() {
  return (
    <section className="wide">
      <PanelHead title="Queries" />
      <dl className="body">
        <QueryState of={systemInfoQuery()} />
        <QueryState of={exchangesQuery()} />
        <QueryState of={profileQuery()} />
        <QueryState of={preferencesQuery()} />
        <QueryState of={credentialsQuery()} />
        <QueryState of={positionsQuery()} />
        <QueryState of={ordersQuery('pending')} />
      </dl>
    </section>
  );
}
