// @vitest-environment happy-dom
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { fillStorage } from '#base/fillStorage';
import type { Candle } from '#records/market';
import { practiceStore } from './practiceStore';

/**
 * Exercises the practice wallet in one tab and in several, with the real session engine and
 * browser storage behind the store. Within a tab, commands and cursor moves change the session's
 * account, and the wallet changes only when a session ends or the wallet is reset. Between tabs
 * the stored copy is the only link, so those tests load the module afresh and compare what each
 * instance reads.
 */
const practice = () => practiceStore.getState();

/** Quiet candles at 100. `lows` sets the low of single candles by index. */
const candles = (count: number, minutes: number, lows: Readonly<Record<number, number>> = {}): Candle[] =>
  Array.from({ length: count }, (_, bar) => {
    const time = bar * minutes * 60;
    return { time, open: 100, high: 101, low: lows[bar] ?? 100, close: 100, volume: 1 };
  });

const long = { side: 'long', type: 'market', qty: 1, leverage: 10, marketPrice: 100 } as const;
/**
 * Fee for one unit traded at 100. A trade of half a unit pays half of it.
 */
const FEE = 0.055;

// Passing true replaces the whole state instead of merging, so no session or wallet leaks into the
// next test.
beforeEach(() => practiceStore.setState(practiceStore.getInitialState(), true));

test('a session trades with the wallet, and returns what is left', () => {
  practice().setDraft({ sl: 90, tp: 110 });
  practice().startSession(10);
  expect(practice()).toMatchObject({ draftSl: null, draftTp: null, seenBar: 10 });
  const before = practice().account;
  expect(practice().order({ ...long, bar: 10 }).ok).toBe(true);
  // Listeners compare by identity, so an account changed in place has to arrive as a new record.
  expect(practice().account).not.toBe(before);
  expect(practice().closePart(10, 0.5, 100).ok).toBe(true);
  expect(practice().saldo).toBe(10_000);

  practice().endSession();
  expect(practice()).toMatchObject({ account: null, commands: [], seenBar: -1, totalTrade: 1 });
  expect(practice().saldo).toBeCloseTo(10_000 - 1.5 * FEE);
});

test('refused commands are not logged', () => {
  const request = { ...long, bar: 0 };
  expect(practice().order(request)).toEqual({ ok: false, reason: { key: 'replayPaper.tolakTanpaSesi' } });
  practice().startSession(0);
  expect(practice().order({ ...request, qty: 0 })).toEqual({ ok: false, reason: { key: 'replayPaper.tolakJumlah' } });
  // Going back replays this log, so it may hold only commands that were carried out.
  expect(practice().commands).toEqual([]);
});

test('a jump of the cursor plays every bar on the way, and a jump back undoes later trades for good', () => {
  const bars = candles(30, 15, { 12: 97, 15: 94 });
  practice().startSession(10);
  practice().order({ ...long, bar: 10, type: 'limit', price: 98, sl: 95 });
  // Without candles the call returns early and bar 10 stays the last one seen, so the bars up to
  // 20 are still played later.
  practice().syncCursor(20, []);
  practice().syncCursor(20, bars.slice(0, 13));
  expect(practice().account?.position).toMatchObject({ openedBar: 12 });
  practice().syncCursor(20, bars);
  expect(practice().account?.trades).toEqual([expect.objectContaining({ exit: 95, closedBar: 15 })]);

  practice().syncCursor(13, bars);
  expect(practice().account).toMatchObject({ position: { openedBar: 12 }, trades: [] });
  practice().syncCursor(9, bars);
  practice().syncCursor(25, bars);
  practice().syncCursor(22, bars);
  expect(practice().account).toMatchObject({ orders: [], trades: [], balance: 10_000 });
});

test('a running session keeps its fees, also when the replay goes back', () => {
  practice().startSession(0);
  practice().order({ ...long, bar: 0 });
  practice().setConfig({ feeTaker: 0.5 });
  practice().syncCursor(5, candles(9, 15));
  practice().syncCursor(3, candles(9, 15));
  expect(practice().account?.balance).toBeCloseTo(10_000 - FEE);
});

test('on finer candles the account and its price wait until the chart has caught up', () => {
  const quarters = candles(8, 15);
  // Each close is one above its low, so a quiet minute closes at 101 and minute 50 at 91. A price
  // taken from these candles by mistake would differ from the expected 100.
  const minutes = candles(120, 1, { 50: 90, 59: 95, 61: 96, 65: 94 }).map((bar) => ({ ...bar, close: bar.low + 1 }));
  practice().startSession(3);
  practice().syncCursor(3, quarters);
  practice().order({ ...long, bar: 3, sl: 95 });

  // The last 15-minute candle began at minute 45, and the position was opened at its end.
  for (const cursor of [45, 50, 48, 58]) {
    practice().setCursorPrice(minutes[cursor]?.close ?? 0);
    // The price is set on both sides of the sync because either order has to end at 100: the sync
    // restores the account's price, and a later positive price is ignored while the account is
    // ahead.
    practice().syncCursor(cursor, minutes);
    practice().setCursorPrice(minutes[cursor]?.close ?? 0);
    expect(practice()).toMatchObject({ cursorPrice: 100, account: { position: { entry: 100 }, trades: [] } });
  }
  expect(practice().setSlTp(58, 94.5, null, practice().cursorPrice).ok).toBe(true);
  practice().setCursorPrice(97);
  // Minute 61 lies past the quarter-hour, so the account trades again and the price follows the
  // chart. Its low of 96 stays above the stop; the 94 at minute 65 is the first to reach 94.5.
  practice().syncCursor(61, minutes);
  expect(practice()).toMatchObject({ cursorPrice: 97, account: { position: { sl: 94.5 } } });
  practice().syncCursor(70, minutes);
  expect(practice().account?.trades).toEqual([expect.objectContaining({ exit: 94.5, closedBar: 65 })]);

  // Minute 44 is the last one before the candle on which the order was given, so the order itself
  // is undone.
  practice().syncCursor(44, minutes);
  expect(practice().account).toMatchObject({ position: null, orders: [], trades: [], balance: 10_000 });
});

test.each([
  [undefined, 10_000],
  [-5, 10_000],
  [2500, 2500],
])('resetting the wallet to %s leaves %d and no session', (amount, saldo) => {
  practice().startSession(0);
  practice().resetWallet(amount);
  expect(practice()).toMatchObject({ saldo, startBalance: saldo, totalTrade: 0, account: null });
});

/** Opens a tab: the application is loaded again with the same storage. */
async function openTab() {
  // The next import evaluates the module again and builds a new store, while localStorage stays
  // the same.
  vi.resetModules();
  const { practiceStore: store } = await import('./practiceStore');
  return store.getState;
}

/** Makes one trade with about this result. */
function trade(tab: typeof practice, result: number): void {
  // With one unit, the price difference is the result before fees: closing at 150 earns 50. A
  // session has to be running, since a refusal would go unnoticed here.
  tab().order({ ...long, bar: 0, leverage: 1 });
  tab().close(0, 100 + result);
}

test('a reload keeps wallet and settings, but not the session', async () => {
  practice().resetWallet(2500);
  practice().setOrderSettings({ leverage: 25 });
  practice().startSession(3);
  practice().order({ ...long, bar: 3 });
  const reloaded = await openTab();
  expect(reloaded()).toMatchObject({ saldo: 2500, leverage: 25, account: null, commands: [], seenBar: -1 });
});

describe('several tabs', () => {
  const FREE = { feeTaker: 0, feeMaker: 0 };

  beforeEach(async () => {
    // The outer hook has run by now, so this also clears anything it stored. The fees are then set
    // to zero through a tab, and tabs opened later load them, which keeps the sums exact.
    localStorage.clear();
    (await openTab())().setConfig(FREE);
  });

  test('add the results of their sessions to one wallet, even if another tab has reset it meanwhile', async () => {
    const [one, other, third] = [await openTab(), await openTab(), await openTab()];
    one().startSession(0);
    other().startSession(0);
    trade(one, 50);
    trade(other, -20);
    one().endSession();
    // The wallet holds 10,050 by now, 50 more than this session started with. Its own balance of
    // 9,980 plus those 50 gives 10,030.
    other().endSession();
    expect((await openTab())()).toMatchObject({ saldo: 10_030, totalTrade: 2 });

    one().startSession(0);
    expect(one().startBalance).toBe(10_030);
    trade(one, -30);
    // This tab does not know what has happened since it was opened.
    third().resetWallet();
    // The session ends with 10,000 after starting with 10,030, so the reset wallet of 10,000 loses
    // 30 and its trade count goes from 0 to 1.
    one().endSession();
    expect((await openTab())()).toMatchObject({ saldo: 9970, totalTrade: 1 });
  });

  test('keep their own order forms, and store only the fields that they have changed', async () => {
    const [one, other] = [await openTab(), await openTab()];
    one().setOrderSettings({ leverage: 50 });
    one().resetWallet(700);
    other().setOrderSettings({ risiko: 5 });
    other().startSession(0);
    // Starting a session reads only the wallet and its trade count again, so the balance is the
    // other tab's and the leverage stays this tab's.
    expect(other()).toMatchObject({ leverage: 10, saldo: 700 });
    expect((await openTab())()).toMatchObject({ leverage: 50, risiko: 5, saldo: 700 });
  });
});

test('while storage is full, the tab keeps the wallet', async () => {
  practice().resetWallet(2500);
  const tab = await openTab();
  fillStorage();
  // The second round must start from 2,450. Reading the stored 2,500 again would end at 2,450
  // instead of 2,400.
  for (const saldo of [2450, 2400]) {
    tab().startSession(0);
    trade(tab, -50);
    tab().endSession();
    expect(tab().saldo).toBeCloseTo(saldo, 0);
  }
});

test('a wallet that was stored by an earlier version can still be read', async () => {
  const config = { saldoAwal: 10_000, feeTaker: 0.00055, feeMaker: 0.0002, mmr: 0.005 };
  const form = { posBar: null, nominal: 100, risiko: 50, leverage: 20, modeQty: 'risiko', tipeOrder: 'limit' };
  const state = { saldo: 8123.45, config, totalTrade: 7, ...form };
  localStorage.setItem('corvane-paper-replay', JSON.stringify({ state, version: 0 }));
  const tab = await openTab();
  expect(tab()).toMatchObject(state);
  // A session without trades writes the wallet back unchanged. It starts from the saldo of
  // 8,123.45, which takes the place of the saldoAwal in the stored config.
  tab().startSession(0);
  tab().endSession();
  expect((await openTab())()).toMatchObject(state);
});
