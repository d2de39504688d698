import { useEffect } from 'react';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { exchangesQuery } from '#core/data/market';
import { preferencesQuery, profileQuery, savePreferencesMutation } from '#core/data/profile';
import { resetRiskOverridesMutation } from '#core/data/risk';
import { systemInfoQuery } from '#core/data/system';
import { closePositionMutation } from '#core/data/trading/closePositionMutation';
import { cancelOrderMutation, ordersQuery } from '#core/data/trading/orders';
import { placeTradeMutation } from '#core/data/trading/placeTradeMutation';
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { realtimeInvalidator } from '#core/realtime/realtimeInvalidator';
import { WSProvider } from '#core/realtime/WSProvider';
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

const marketOrder = { ...order, type: 'market', price: null, tp_price: null } as const;

const texts = { loading: 'Loading', failed: 'No answer', empty: 'None' };

function Positions() {
  const positions = useServiceQuery(positionsQuery());
  const place = useServiceMutation(placeTradeMutation);
  const close = useServiceMutation(closePositionMutation);
  return (
    <section>
      <PanelHead
        title="Positions"
        count={positions.data?.length}
        end={
          <Button size="sm" onClick={() => place.run({ ...marketOrder, client_order_id: crypto.randomUUID() })}>
            Buy {order.pair}
          </Button>
        }
      />
      <Table label="Positions">
        <thead>
          <tr>
            <th>Pair</th>
            <th className="r">Size</th>
            <th className="r">Entry</th>
            <th className="r">PnL</th>
            <th />
          </tr>
        </thead>
        <tbody>
          <ListStates items={positions.data} request={positions} columns={5} {...texts}>
            {(rows) =>
              rows.map((position) => (
                <tr key={position.id}>
                  <th scope="row">
                    <span className="row">
                      <b className="m">{position.pair}</b>
                      <Side of={position.direction} />
                    </span>
                  </th>
                  <td className="r">{position.qty}</td>
                  <td className="r">{position.entry_price}</td>
                  <td className="r">{position.upnl_usd}</td>
                  <td className="r">
                    {position.settling ? (
                      'On its way'
                    ) : (
                      <Button look="quietDanger" size="sm" about={position.pair} onClick={() => close.run(position)}>
                        Close
                      </Button>
                    )}
                  </td>
                </tr>
              ))
            }
          </ListStates>
        </tbody>
      </Table>
    </section>
  );
}

function RestingOrders() {
  const orders = useServiceQuery(ordersQuery('pending'), { select: (page) => page.data });
  const place = useServiceMutation(placeTradeMutation);
  const cancel = useServiceMutation(cancelOrderMutation);
  return (
    <section>
      <PanelHead
        title="Resting orders"
        count={orders.data?.length}
        end={
          <Button size="sm" onClick={() => place.run({ ...order, client_order_id: crypto.randomUUID() })}>
            Bid for {order.pair}
          </Button>
        }
      />
      <Table label="Resting orders">
        <thead>
          <tr>
            <th>Pair</th>
            <th className="r">Size</th>
            <th className="r">Price</th>
            <th />
          </tr>
        </thead>
        <tbody>
          <ListStates items={orders.data} request={orders} columns={4} {...texts}>
            {(rows) =>
              rows.map((resting) => (
                <tr key={resting.id}>
                  <th scope="row">
                    <span className="row">
                      <b className="m">{resting.pair}</b>
                      <Side of={resting.direction} />
                    </span>
                  </th>
                  <td className="r">{resting.qty}</td>
                  <td className="r">{resting.price}</td>
                  <td className="r">
                    {resting.settling ? (
                      'On its way'
                    ) : (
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
                  </td>
                </tr>
              ))
            }
          </ListStates>
        </tbody>
      </Table>
    </section>
  );
}

function Preferences() {
  const { data } = useServiceQuery(preferencesQuery());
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
