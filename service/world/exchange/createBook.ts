import BigNumber from 'bignumber.js';
import type { BalanceSlot, UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type ClosedTrade, closeShare, type Exit, sumOf } from './ClosedTrade';
import { marginOf, type OpenPosition, profitAt, type Wallet } from './OpenPosition';

/** What was in a wallet after something was booked, and what had been paid in until then. */
interface Statement {
  readonly wallet: Wallet;
  readonly at: UnixSeconds;
  readonly balance: BigNumber;
  readonly deposits: BigNumber;
  /** The most that it had come to, with what was paid in since. */
  readonly peak: BigNumber;
}

const NOTHING = new BigNumber(0);

export type Book = ReturnType<typeof createBook>;

/** All that is in the books at a moment. */
export interface BookState {
  readonly wallets: readonly Wallet[];
  readonly statements: readonly Statement[];
  readonly trades: readonly ClosedTrade[];
  readonly former: readonly FormerPosition[];
  readonly positions: readonly OpenPosition[];
}

interface FormerPosition {
  readonly position: OpenPosition;
  readonly until: UnixSeconds;
}

const EMPTY: BookState = { wallets: [], statements: [], trades: [], former: [], positions: [] };

/**
 * The books of an account. Deposits and closed trades are all there is to a balance, and positions are kept in every
 * form they had, so that each figure can be told for any moment and all of them agree.
 */
export function createBook(prices: Prices, past = EMPTY) {
  const wallets = [...past.wallets];
  const statements = [...past.statements];
  const trades = [...past.trades];
  const former = [...past.former];
  let { positions } = past;
  /** What the last trade of each bot left to its next one. */
  const centsOf = new Map(trades.flatMap(({ position: { bot }, cents }) => (bot ? [[bot, cents]] : [])));

  const statementOf = (wallet: Wallet, at: UnixSeconds): Statement | undefined =>
    statements.findLast((each) => each.wallet === wallet && each.at <= at);

  const balanceOf = (wallet: Wallet, at: UnixSeconds = Number.POSITIVE_INFINITY): BigNumber =>
    statementOf(wallet, at)?.balance ?? NOTHING;

  /** What was put in until then, less what was taken out. */
  const depositsOf = (wallet: Wallet, at: UnixSeconds = Number.POSITIVE_INFINITY): BigNumber =>
    statementOf(wallet, at)?.deposits ?? NOTHING;

  const peakOf = (wallet: Wallet): BigNumber => statementOf(wallet, Number.POSITIVE_INFINITY)?.peak ?? NOTHING;

  /** Everything is booked in the order in which it happened. */
  function enter(wallet: Wallet, at: UnixSeconds, { paidIn = NOTHING, earned = NOTHING }): void {
    const balance = balanceOf(wallet).plus(paidIn).plus(earned);
    const peak = BigNumber.max(peakOf(wallet).plus(paidIn), balance);
    statements.push({ wallet, at, balance, deposits: depositsOf(wallet).plus(paidIn), peak });
  }

  const deposit = (wallet: Wallet, amount: BigNumber.Value, at: UnixSeconds): void =>
    enter(wallet, at, { paidIn: new BigNumber(amount) });

  function move(from: Wallet, to: Wallet, amount: BigNumber, at: UnixSeconds): void {
    deposit(from, amount.negated(), at);
    deposit(to, amount, at);
  }

  /** Puts a position in the place of what it was before; null ends it. */
  function replace(before: OpenPosition | null, after: OpenPosition | null, at: UnixSeconds): void {
    if (before) former.push({ position: before, until: at });
    if (!before) positions = after ? [after, ...positions] : positions;
    else positions = positions.flatMap((each) => (each === before ? (after ?? []) : each));
  }

  function close(position: OpenPosition, exit: Exit): ClosedTrade {
    const { bot } = position;
    const { trade, rest } = closeShare(position, exit, bot ? centsOf.get(bot) : undefined);
    trades.push(trade);
    if (bot) centsOf.set(bot, trade.cents);
    enter(position.wallet, exit.at, { earned: trade.pnl });
    replace(position, rest, exit.at);
    return trade;
  }

  function heldAt(wallet: Wallet, at: UnixSeconds): readonly OpenPosition[] {
    const held = positions.filter((each) => each.since <= at && each.wallet === wallet);
    // They have gone one after the other, so that the present is told without a look at all of them.
    for (let i = former.length - 1; i >= 0; i--) {
      const gone = former[i];
      if (!gone || gone.until <= at) break;
      if (gone.position.since <= at && gone.position.wallet === wallet) held.push(gone.position);
    }
    return held;
  }

  const profitsOf = (held: readonly OpenPosition[], at: UnixSeconds): BigNumber =>
    sumOf(held.map((each) => profitAt(each, new BigNumber(prices.markOf(each.pair, at)))));

  /** What the open positions showed as their profit then, before all costs. */
  const unrealisedOf = (wallet: Wallet, at: UnixSeconds, isMeant = (_: OpenPosition) => true): BigNumber =>
    profitsOf(heldAt(wallet, at).filter(isMeant), at);

  /** What the wallet was worth then, costs included that are not booked yet. */
  function equityOf(wallet: Wallet, at: UnixSeconds): BigNumber {
    const held = heldAt(wallet, at);
    const costs = sumOf(held.map(({ fees, funding }) => fees.plus(funding)));
    return balanceOf(wallet, at).plus(profitsOf(held, at)).plus(costs).dp(2);
  }

  /** What no open position binds now. */
  function availableOf(wallet: Wallet): BigNumber {
    const held = positions.filter((each) => each.wallet === wallet);
    const bound = sumOf(held.map((each) => marginOf(each).minus(each.fees).minus(each.funding)));
    return BigNumber.max(balanceOf(wallet).minus(bound), 0).dp(2, BigNumber.ROUND_DOWN);
  }

  return {
    state: (): BookState => ({
      wallets: [...wallets],
      statements: [...statements],
      trades: [...trades],
      former: [...former],
      positions,
    }),
    wallets: (): readonly Wallet[] => wallets,
    openWallet(exchange: string, slot: BalanceSlot, amount: number, openedAt: UnixSeconds): Wallet {
      const wallet = { exchange, slot, openedAt };
      wallets.push(wallet);
      deposit(wallet, amount, openedAt);
      return wallet;
    },
    deposit,
    move,
    positions: () => positions,
    heldAt,
    /** Oldest first. */
    trades: (): readonly ClosedTrade[] => trades,
    replace,
    close,
    depositsOf,
    balanceOf,
    peakOf,
    unrealisedOf,
    equityOf,
    availableOf,
  };
}
