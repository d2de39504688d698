import BigNumber from 'bignumber.js';
import type { UnixSeconds } from '#records/units';
import { refuse } from '#service/http';
import type { createBotDesk } from '#service/world/bots/createBotDesk';
import type { Book } from './createBook';
import type { createOrderList } from './createOrderList';
import type { PositionSource, Wallet } from './OpenPosition';

interface WalletOptions {
  readonly book: Book;
  readonly orders: ReturnType<typeof createOrderList>;
  readonly bots: ReturnType<typeof createBotDesk>;
  /** Wallets that the user's exchange keys open at the moment. */
  readonly keys: () => readonly Pick<Wallet, 'exchange' | 'slot'>[];
  readonly now: () => UnixSeconds;
  readonly freeOf: (wallet: Wallet) => BigNumber;
}

/** Balance of a new exchange account. */
const FIRST_BALANCE = 10_000;

/** Wallets of an account, opened by its exchange keys. Bots have one of their own if the account is split. */
export function createWallets({ book, orders, bots, keys, now, freeOf }: WalletOptions) {
  /** Bot wallets whose money and positions were merged into the main one. */
  const joined = new Set<Wallet>();

  const find = (exchange: string, slot: string): Wallet | undefined =>
    book.wallets().find((each) => each.exchange === exchange && each.slot === slot);

  /** Wallets with a key. */
  const open = (): Wallet[] => keys().flatMap(({ exchange, slot }) => find(exchange, slot) ?? []);

  function moveAll(from: Wallet, to: Wallet): void {
    for (const each of orders.waiting()) if (each.wallet === from) orders.change(each, { wallet: to });
    for (const each of book.positions())
      if (each.wallet === from) book.replace(each, { ...each, wallet: to, since: now() }, now());
    bots.move(from, to);
    book.move(from, to, book.balanceOf(from), now());
  }

  /**
   * Gives the bots half of the main wallet's free balance, because both belong to the same exchange account. If only
   * they have a key left, they get everything that was merged.
   */
  function split(main: Wallet, known: Wallet | undefined): void {
    const slot = known ?? book.openWallet(main.exchange, 'bot', 0, main.openedAt);
    if (joined.has(slot) && !open().includes(main)) moveAll(main, slot);
    else if (!known || joined.has(slot)) book.move(main, slot, freeOf(main).div(2).dp(2, BigNumber.ROUND_DOWN), now());
    joined.delete(slot);
  }

  return {
    open,

    /** Wallets with a key, and those that were merged into them and belong to their history. */
    all(): readonly Wallet[] {
      const own = open();
      return [
        ...own,
        ...[...joined].filter(({ exchange }) =>
          own.some((each) => each.exchange === exchange && each.slot === 'manual'),
        ),
      ];
    },

    /** Adapts the wallets to the present keys. Switching between shared and split never changes the total. */
    follow(): void {
      for (const { exchange, slot } of keys()) {
        const main = find(exchange, 'manual');
        if (slot === 'bot' && main) split(main, find(exchange, slot));
        else if (!find(exchange, slot)) book.openWallet(exchange, slot, FIRST_BALANCE, now());
      }
      const own = open();
      for (const slot of book.wallets()) {
        const main = own.find((each) => each.exchange === slot.exchange && each.slot === 'manual');
        if (!main || own.includes(slot) || joined.has(slot)) continue;
        joined.add(slot);
        moveAll(slot, main);
      }
    },

    /** The wallet in which orders of this source are traded. */
    for(exchange: string, source: PositionSource): Wallet {
      const own = open().filter((each) => each.exchange === exchange);
      const wallet = own.find(({ slot }) => slot === (source === 'MANUAL' ? 'manual' : 'bot')) ?? own[0];
      if (!wallet)
        throw refuse(400, 'NO_API_KEY', {
          id: `Belum ada API key untuk ${exchange}.`,
          en: `There is no API key for ${exchange} yet.`,
        });
      return wallet;
    },
  };
}
