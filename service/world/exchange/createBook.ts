import BigNumber from 'bignumber.js';
import type { BalanceSlot, UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type ClosedTrade, closeShare, type Exit, sumOf } from './ClosedTrade';
import { marginOf, type OpenPosition, profitAt, type Wallet } from './OpenPosition';

interface Deposit {
  readonly wallet: Wallet;
  readonly amount: BigNumber;
  readonly at: UnixSeconds;
}

export type Book = ReturnType<typeof createBook>;

/**
 * The books of an account. Deposits and closed trades are all there is to a balance, and positions are kept in every
 * form they had, so that each figure can be told for any moment and all of them agree.
 */
export function createBook(prices: Prices) {
  const wallets: Wallet[] = [];
  const deposits: Deposit[] = [];
  const trades: ClosedTrade[] = [];
  const former: { readonly position: OpenPosition; readonly until: UnixSeconds }[] = [];
  let positions: readonly OpenPosition[] = [];

  function deposit(wallet: Wallet, amount: number, at: UnixSeconds): void {
    deposits.push({ wallet, amount: new BigNumber(amount), at });
  }

  /** Puts a position in the place of what it was before; null ends it. */
  function replace(before: OpenPosition | null, after: OpenPosition | null, at: UnixSeconds): void {
    if (before) former.push({ position: before, until: at });
    if (!before) positions = after ? [after, ...positions] : positions;
    else positions = positions.flatMap((each) => (each === before ? (after ?? []) : each));
  }

  function close(position: OpenPosition, exit: Exit): ClosedTrade {
    const { trade, rest } = closeShare(position, exit);
    trades.push(trade);
    replace(position, rest, exit.at);
    return trade;
  }

  /** What was put in until then, less what was taken out. */
  const depositsOf = (wallet: Wallet, at: UnixSeconds): BigNumber =>
    sumOf(deposits.filter((each) => each.wallet === wallet && each.at <= at).map(({ amount }) => amount));

  const balanceOf = (wallet: Wallet, at: UnixSeconds): BigNumber =>
    sumOf(trades.filter((each) => each.position.wallet === wallet && each.closedAt <= at).map(({ pnl }) => pnl)).plus(
      depositsOf(wallet, at),
    );

  function positionsAt(at: UnixSeconds): OpenPosition[] {
    const gone = former.filter(({ position, until }) => position.since <= at && at < until);
    return [...gone.map(({ position }) => position), ...positions.filter(({ since }) => since <= at)];
  }

  /** What closing everything at the prices of that moment would have added to the balance, before closing fees. */
  const unrealisedOf = (wallet: Wallet, at: UnixSeconds): BigNumber =>
    sumOf(
      positionsAt(at)
        .filter((each) => each.wallet === wallet)
        .map((each) => {
          const price = new BigNumber(prices.priceOf(each.pair, at));
          return profitAt(each, price).plus(each.fees).plus(each.funding);
        }),
    );

  const equityOf = (wallet: Wallet, at: UnixSeconds): BigNumber =>
    balanceOf(wallet, at).plus(unrealisedOf(wallet, at)).dp(2);

  /** What no open position binds. */
  function availableOf(wallet: Wallet, at: UnixSeconds): BigNumber {
    const held = positions.filter((each) => each.wallet === wallet);
    const bound = sumOf(held.map((each) => marginOf(each).minus(each.fees).minus(each.funding)));
    return BigNumber.max(balanceOf(wallet, at).minus(bound), 0).dp(2, BigNumber.ROUND_DOWN);
  }

  return {
    wallets: (): readonly Wallet[] => wallets,
    openWallet(exchange: string, slot: BalanceSlot, amount: number, openedAt: UnixSeconds): Wallet {
      const wallet = { exchange, slot, openedAt };
      wallets.push(wallet);
      deposit(wallet, amount, openedAt);
      return wallet;
    },
    deposit,
    positions: () => positions,
    /** Oldest first. */
    trades: (): readonly ClosedTrade[] => trades,
    replace,
    close,
    depositsOf,
    balanceOf,
    unrealisedOf,
    equityOf,
    availableOf,
  };
}
