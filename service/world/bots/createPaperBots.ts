import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type AccountState, createExecution } from '#service/world/exchange/createExecution';
import type { Wallet } from '#service/world/exchange/OpenPosition';

interface PaperOptions {
  readonly prices: Prices;
  /** Start of the bots, or the state from which they continue. */
  readonly since: UnixSeconds | AccountState;
  readonly newId?: (at: UnixSeconds) => string;
}

/** Bots that trade at the prices of the real market without real money. They send no notices. */
export function createPaperBots(options: PaperOptions) {
  const { book, bots, advance, now, state } = createExecution({ ...options, tell: () => {}, notify: () => {} });
  return {
    ...bots,
    advance,
    now,
    state,
    /** Opens a wallet with the imagined money for a new bot. Each bot has its own. */
    walletOf: (exchange: string, amount: number): Wallet => book.openWallet(exchange, 'manual', amount, now()),
    /** Balance with which a bot began. */
    startEquity: ({ wallet }: { readonly wallet: Wallet }): number => book.depositsOf(wallet).toNumber(),
  };
}
