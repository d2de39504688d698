// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { userIs } from '#base/onUserChange';
import { pushReplayStateNow } from '#core/replay/scheduleReplayStatePush';
import { practiceStore } from '#core/stores/practiceStore';
import { lastSeenBar, type ReplayHistory, replayStore } from '#core/stores/replayStore';
import { tradeAlongReplay } from './tradeAlongReplay';

// Replaces the push with a mock, so that the tests can count the calls without sending anything.
vi.mock('#core/replay/scheduleReplayStatePush');

const practice = () => practiceStore.getState();
const replay = () => replayStore.getState();

/** The price rises by one every 15 minutes. */
const history = (count: number, minutes: number): ReplayHistory => ({
  tf: minutes === 15 ? '15' : '60',
  exchange: 'bybit',
  candles: Array.from({ length: count }, (_, bar) => {
    // Both timeframes follow the same price line: the bar at minute 60 closes at 104, whether it
    // is bar 4 of the quarters or bar 1 of the hours.
    const close = 100 + (bar * minutes) / 15;
    return { time: bar * minutes * 60, open: close, high: close, low: close, close, volume: 1 };
  }),
});
const buy = () =>
  practice().order({
    side: 'long',
    type: 'market',
    qty: 1,
    leverage: 10,
    bar: replay().cursor,
    marketPrice: practice().cursorPrice,
  });

test('a session lasts as long as its replay, whichever chart has it and however often it is started', () => {
  replay().enter('utama', 'BTCUSDT', history(100, 15), 10);
  tradeAlongReplay();
  expect(practice()).toMatchObject({ seenBar: 10, cursorPrice: 110 });
  buy();
  replay().step(4);
  // A second call during a session has to return early. Another pair of subscriptions would push
  // again at the exit, and the count below would no longer be one.
  tradeAlongReplay();
  replay().askToTakeOver('kedua');
  replay().handOver(history(25, 60));
  expect(practice().account?.position?.entry).toBe(110);

  replay().exit();
  expect(practice()).toMatchObject({ account: null, cursorPrice: 0 });
  // Only the fee for buying at 110 is missing, 0.0605. The gain of the position that was still
  // open is not added.
  expect(practice().saldo).toBeCloseTo(10_000 - 110 * 0.00055);
  expect(pushReplayStateNow).toHaveBeenCalledOnce();
});

test('a look at longer bars moves neither the replay nor its price, unless the replay went back there', () => {
  const quarters = history(100, 15);
  replay().enter('utama', 'BTCUSDT', quarters, 10);
  tradeAlongReplay();
  // Switches to hourly bars, takes the given steps there, and returns to the quarters with the
  // resulting cursor and price.
  function look(...steps: number[]) {
    replay().changeHistory(history(25, 60));
    steps.forEach(replay().step);
    replay().changeHistory(quarters);
    return [replay().cursor, practice().cursorPrice];
  }
  expect(look()).toEqual([10, 110]);
  replay().changeHistory(history(25, 60));
  // Quarter bar 10 closes at minute 165. The last hourly bar complete by then ends at minute 120,
  // and so does quarter bar 7.
  expect(lastSeenBar(replay(), quarters.candles), 'a second chart shows no later time').toBe(7);
  expect(look(1, -1)).toEqual([10, 110]);
  // One hourly bar back ends at minute 60, where quarter bar 3 ends too, with a close of 103.
  expect(look(-1)).toEqual([3, 103]);
  replay().exit();
});

test('a wallet that is reset trades on from the cursor, and is sent to the service at once', () => {
  replay().enter('utama', 'BTCUSDT', history(100, 15), 10);
  tradeAlongReplay();
  buy();
  vi.mocked(pushReplayStateNow).mockClear();
  // The reset removes the account. The practice subscription notices this, starts a new session at
  // bar 10 and pushes once; the earlier `mockClear` keeps other calls out of that count.
  practice().resetWallet(500);
  expect(pushReplayStateNow).toHaveBeenCalledOnce();
  expect(practice()).toMatchObject({ account: { balance: 500, position: null }, seenBar: 10, cursorPrice: 110 });
  replay().exit();
  // Ending the session also removes the account, but must not start a new one. That is why both
  // subscriptions stop before `endSession`.
  expect(practice().account).toBeNull();
});

test('the next user finds neither the session nor its result', () => {
  userIs('anna');
  replay().enter('utama', 'BTCUSDT', history(100, 15), 10);
  tradeAlongReplay();
  buy();
  // Signing out alone keeps the session; it is cleared when a different user arrives.
  userIs(null);
  expect(practice().account?.position).not.toBeNull();
  userIs('budi');
  expect(replay().active).toBe(false);
  expect(practice()).toMatchObject({ account: null, saldo: 10_000, cursorPrice: 0, totalTrade: 0 });
});
