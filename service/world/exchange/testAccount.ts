/*
 * Builds an account whose clock stands still until a test moves it. Prices and account share one
 * time, but the account acts on a change only once it is advanced, which `wait` and `leap` do
 * themselves. Keys are read through a callback, so changes to exchanges, slots or expiry show the
 * next time the account asks. What it reports is gathered in `notices` and `events`.
 */
import { HOUR } from '#base/durations';
import type { RiskOverrides } from '#records/risk';
import type { OrderRequest } from '#records/trading';
import { type BalanceSlot, toSeconds, type UnixMs, type UnixSeconds } from '#records/units';
import { createPrices } from '#service/prices/createPrices';
import type { Pair } from '#service/prices/pairs';
import type { LabelsOf } from '#service/world/journal/createTradeReviews';
import type { Notice } from '#service/world/notices/createInbox';
import { type Account, createAccount } from './createAccount';

/**
 * `Date.UTC` counts months from zero, so 4 is May.
 */
export const START: UnixMs = Date.UTC(2026, 4, 14, 10, 37, 25);

interface TestOptions {
  readonly fillSeconds?: number;
  readonly risk?: RiskOverrides;
}

/** An account with one wallet of 10,000 USDT, for tests that move its clock. */
export function testAccount({ fillSeconds = 0, risk = {} }: TestOptions = {}) {
  let at = START;
  const prices = createPrices(() => at);
  const notices: Notice[] = [];
  const events: string[] = [];
  // Changed in place, as `keys` reads this same array.
  const exchanges = ['bybit'];
  let slots: readonly BalanceSlot[] = ['manual'];
  let expiresAt: UnixSeconds | null = null;
  const account: Account = createAccount({
    prices,
    since: toSeconds(START),
    // One key for each exchange and slot: two exchanges with split slots give four, and a lone
    // slot counts as shared.
    keys: () =>
      exchanges.flatMap((exchange) =>
        slots.map((slot) => ({ exchange, slot, isShared: slots.length === 1, expiresAt })),
      ),
    fillSeconds: () => fillSeconds,
    checkAllowed: () => {},
    limits: () => ({ risk, offset: () => 7 * HOUR }),
    tell: ({ type }) => events.push(type.replace('trade.lifecycle.', '')),
    notify: (notice) => notices.push(notice),
  });
  // Taken once, so `wallet` and `balance` stay with the first wallet when keys are added later.
  const [wallet] = account.wallets();
  if (!wallet) throw new Error('No wallet');
  return {
    prices,
    account,
    wallet,
    notices,
    events,
    wait(seconds: number): void {
      at += seconds * 1000;
      account.advance(prices.now());
    },
    setSplit(isSplit: boolean): void {
      slots = isSplit ? ['manual', 'bot'] : ['manual'];
    },
    addKey: (exchange: string): number => exchanges.push(exchange),
    revokeKeys: () => exchanges.splice(0),
    expireKeysAt(time: UnixSeconds): void {
      expiresAt = time;
    },
    /** Moves the price within the next second, through all prices in between. */
    leap(pair: Pair, price: number): void {
      // The clock moves first, so that the price is set in the new second; the account is advanced
      // last, so that it meets the jump.
      at += 1000;
      prices.setPrice(pair, price);
      account.advance(prices.now());
    },
    balance: () => account.book.balanceOf(wallet, prices.now()).toNumber(),
  };
}

/** Labels of trades without a playbook and tags. */
export const unlabelled: LabelsOf = () => ({ playbook: null, tags: [] });

/** A long of 0.1 BTC at the market, with a stop far away. */
export const marketOrder: Omit<OrderRequest, 'source'> = {
  pair: 'BTCUSDT',
  exchange: 'bybit',
  direction: 'long',
  type: 'market',
  qty: '0.1',
  price: null,
  leverage: 10,
  sl_price: '90000',
  tp_price: null,
};
