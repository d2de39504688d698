import BigNumber from 'bignumber.js';
import type { UnixSeconds } from '#records/units';
import { refuse } from '#service/http';
import type { createBotDesk } from '#service/world/bots/createBotDesk';
import type { Book } from './createBook';
import type { createOrderList } from './createOrderList';
import type { PositionSource, Wallet } from './OpenPosition';
import { hasValidKey, type WalletKey } from './walletKeys';

interface WalletOptions {
  readonly book: Book;
  readonly orders: ReturnType<typeof createOrderList>;
  readonly bots: ReturnType<typeof createBotDesk>;
  readonly keys: () => readonly WalletKey[];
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

  /** The wallet in which orders of this source are traded; undefined without a key. */
  function on(exchange: string, source: PositionSource): Wallet | undefined {
    const own = open().filter((each) => each.exchange === exchange);
    return own.find(({ slot }) => slot === (source === 'MANUAL' ? 'manual' : 'bot')) ?? own[0];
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
      for (const { exchange, slot, isShared } of keys()) {
        const main = find(exchange, 'manual');
        const ofBots = find(exchange, 'bot');
        if (slot === 'bot' && main) split(main, ofBots);
        else if (!find(exchange, slot)) book.openWallet(exchange, slot, FIRST_BALANCE, now());
        else if (isShared && main && ofBots && !joined.has(ofBots)) {
          joined.add(ofBots);
          moveAll(ofBots, main);
        }
      }
    },

    on,

    /** The wallet for new orders of this source. Refuses them without a valid key. */
    for(exchange: string, source: PositionSource): Wallet {
      const wallet = on(exchange, source);
      if (!wallet)
        throw refuse(400, 'NO_API_KEY', {
          id: `Belum ada API key untuk ${exchange}.`,
          en: `There is no API key for ${exchange} yet.`,
        });
      if (!hasValidKey(keys(), wallet, now()))
        throw refuse(400, 'API_KEY_EXPIRED', {
          id: 'Exchange menolak API key Anda: sudah kedaluwarsa. Ganti untuk trading lagi.',
          en: 'The exchange refuses your API key: it has expired. Replace it to trade again.',
        });
      return wallet;
    },
  };
}
