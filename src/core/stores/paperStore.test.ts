// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import type { Candle } from '#records/market';
import { paperStore } from './paperStore';

/**
 * Drives the practice wallet and its session through the store's own methods, with the real
 * trading engine behind them. Tests start a session at a bar, give commands, move the cursor over
 * made-up candles and read the account back. The bar given with a command matters: going back
 * keeps only commands at or before the cursor. The candles' lows decide where limit orders fill
 * and stops are hit, so the expected bars follow from them.
 */
const paper = () => paperStore.getState();

/** Quiet candles at 100, apart from the lows that are given by number. */
const candles = (count: number, minutes: number, lows: Readonly<Record<number, number>> = {}): Candle[] =>
  Array.from({ length: count }, (_, bar) => {
    // Seconds from the first candle, so series of different timeframes share one clock:
    // quarter-hour 16 and hour 4 both begin at 14,400.
    const time = bar * minutes * 60;
    return { time, open: 100, high: 101, low: lows[bar] ?? 100, close: 100, volume: 1 };
  });

const long = { side: 'long', type: 'market', qty: 1, leverage: 10, harga: 100 } as const;
const FEE = 0.055;

beforeEach(() => paperStore.setState(paperStore.getInitialState(), true));

test('a session trades with the wallet and hands back what is left', () => {
  paper().setDraft({ sl: 90, tp: 110 });
  paper().mulaiSesi(10);
  expect(paper()).toMatchObject({ draftSl: null, draftTp: null, barTerproses: 10 });
  const before = paper().akun;
  expect(paper().order({ ...long, bar: 10 }).ok).toBe(true);
  expect(paper().akun).not.toBe(before);
  expect(paper().tutupSebagian(10, 0.5, 100).ok).toBe(true);
  expect(paper().saldo).toBe(10_000);

  paper().akhiriSesi();
  expect(paper()).toMatchObject({ akun: null, perintah: [], barTerproses: -1, totalTrade: 1 });
  // Opening one unit costs 0.055 and closing half costs 0.0275. The open half is dropped without a
  // closing fee, which leaves 9,999.9175.
  expect(paper().saldo).toBeCloseTo(10_000 - 1.5 * FEE);
});

test('what is refused is not logged', () => {
  const request = { ...long, bar: 0 };
  expect(paper().order(request)).toEqual({ ok: false, pesan: 'Sesi latihan belum jalan.' });
  paper().mulaiSesi(0);
  expect(paper().order({ ...request, qty: 0 })).toEqual({ ok: false, pesan: 'Jumlah harus lebih dari 0.' });
  expect(paper().perintah).toEqual([]);
});

test('a jump of the cursor plays every bar on the way; a way back undoes for good what came later', () => {
  const bars = candles(30, 15, { 12: 97, 15: 94 });
  paper().mulaiSesi(10);
  paper().order({ ...long, bar: 10, type: 'limit', price: 98, sl: 95 });
  paper().syncCursor(20, []);
  // With 13 candles the cursor is cut to bar 12, and only that bar is noted as seen. The next call
  // goes on at 13 and so still meets the stop at 15.
  paper().syncCursor(20, bars.slice(0, 13));
  expect(paper().akun?.position).toMatchObject({ openedBar: 12 });
  paper().syncCursor(20, bars);
  expect(paper().akun?.trades).toEqual([expect.objectContaining({ exit: 95, closedBar: 15 })]);

  paper().syncCursor(13, bars);
  expect(paper().akun).toMatchObject({ position: { openedBar: 12 }, trades: [] });
  // The order was given at bar 10, so going back to 9 drops it from the log. Going forward again
  // can't bring it back.
  paper().syncCursor(9, bars);
  paper().syncCursor(25, bars);
  paper().syncCursor(22, bars);
  expect(paper().akun).toMatchObject({ orders: [], trades: [], saldo: 10_000 });
});

test('a running session keeps its fees, also when it is taken back', () => {
  paper().mulaiSesi(0);
  paper().order({ ...long, bar: 0 });
  paper().setConfig({ feeTaker: 0.5 });
  paper().syncCursor(5, candles(9, 15));
  // Going back rebuilds with the account's own config. At the new rate of 0.5 the fee would be 50.
  paper().syncCursor(3, candles(9, 15));
  expect(paper().akun?.saldo).toBeCloseTo(10_000 - FEE);
});

test('the session goes along to other candles, and back, without playing a bar twice', () => {
  const [quarters, hours] = [candles(40, 15, { 13: 97, 14: 94 }), candles(10, 60, { 3: 94 })];
  paper().mulaiSesi(12);
  paper().order({ ...long, bar: 12, type: 'limit', price: 98, sl: 95 });
  paper().syncCursor(18, quarters);
  paper().order({ ...long, bar: 18, sl: 95 });
  const { saldo } = paper().akun ?? {};
  const position = { entry: 100, sl: 95 };

  // Quarter 18 begins at minute 270, inside hour 4; quarters 13 and 14 both lie in hour 3. The
  // sync that follows finds bar 4 already seen and plays nothing.
  paper().changeCandles(quarters, hours, 4);
  paper().syncCursor(4, hours);
  const carried = {
    saldo,
    position: { ...position, openedBar: 4 },
    trades: [{ openedBar: 3, closedBar: 3, exit: 95 }],
  };
  expect(paper().akun).toMatchObject(carried);
  paper().syncCursor(8, hours);
  paper().batal(8, 'o1');
  paper().syncCursor(5, hours);
  expect(paper().akun).toMatchObject(carried);

  // Bars come back as the start of their hour: hour 4 becomes quarter 16, not 18, and hour 3
  // becomes quarter 12.
  paper().changeCandles(hours, quarters, 20);
  expect(paper().akun).toMatchObject({
    saldo,
    position: { openedBar: 16 },
    trades: [{ openedBar: 12, closedBar: 12 }],
  });
  paper().tutup(20, 100);
  paper().syncCursor(30, quarters);
  expect(paper().akun).toMatchObject({ position: null, trades: [{}, { closedBar: 20 }] });
  // The first carried account now sits at quarter 16, so it is the one resumed here. The close at
  // bar 20 is dropped, which opens the position again.
  paper().syncCursor(17, quarters);
  expect(paper().akun).toMatchObject({ saldo, position, trades: [{}] });
  paper().syncCursor(11, quarters);
  expect(paper().akun).toMatchObject({ position: null, trades: [], orders: [] });
});

test.each([
  [undefined, 10_000],
  [-5, 10_000],
  [2500, 2500],
])('resetting the wallet to %s leaves %d and no session', (amount, saldo) => {
  paper().mulaiSesi(0);
  paper().resetDompet(amount);
  expect(paper()).toMatchObject({ saldo, saldoAwalSesi: saldo, totalTrade: 0, akun: null });
});

test('a reload keeps wallet and settings and forgets the session', async () => {
  paper().resetDompet(2500);
  paper().setSetelan({ leverage: 25 });
  paper().mulaiSesi(3);
  paper().order({ ...long, bar: 3 });
  vi.resetModules();
  const reloaded = (await import('./paperStore')).paperStore.getState();
  expect(reloaded).toMatchObject({ saldo: 2500, leverage: 25, akun: null, perintah: [], barTerproses: -1 });
});
