import BigNumber from 'bignumber.js';
import type { BalanceSlot, UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import { type ClosedTrade, closeShare, type Exit, sumOf } from './ClosedTrade';
import { createStandings, type Standing, type Standings } from './createStandings';
import { marginOf, type OpenPosition, profitAt, type Wallet } from './OpenPosition';

/** Balance of a wallet after a booking, with all deposits until then. */
interface Statement {
  readonly wallet: Wallet;
  readonly at: UnixSeconds;
  readonly balance: BigNumber;
  readonly deposits: BigNumber;
  /** Highest balance so far, adjusted for deposits and withdrawals since. */
  readonly peak: BigNumber;
}

const NOTHING = new BigNumber(0);

export type Book = ReturnType<typeof createBook>;

/** Everything in the books at one moment. */
export interface BookState {
  readonly wallets: readonly Wallet[];
  readonly statements: readonly Statement[];
  readonly trades: readonly ClosedTrade[];
  readonly former: readonly FormerPosition[];
  readonly positions: readonly OpenPosition[];
  readonly standings: Standings;
}

interface FormerPosition {
  readonly position: OpenPosition;
  readonly until: UnixSeconds;
}

const EMPTY: BookState = { wallets: [], statements: [], trades: [], former: [], positions: [], standings: new Map() };

/**
 * The books of an account. A balance consists of deposits and closed trades only, and every former state of a position
 * is kept. So each figure can be calculated for any moment, and all of them agree.
 */
export function createBook(prices: Prices, past = EMPTY) {
  const wallets = [...past.wallets];
  const statements = [...past.statements];
  const trades = [...past.trades];
  const former = [...past.former];
  let { positions } = past;
  /** Fractions of a cent that the last trade of each bot carries over to its next one. */
  const centsOf = new Map(trades.flatMap(({ position: { bot }, cents }) => (bot ? [[bot, cents]] : [])));

  const statementOf = (wallet: Wallet, at: UnixSeconds): Statement | undefined =>
    statements.findLast((each) => each.wallet === wallet && each.at <= at);

  const balanceOf = (wallet: Wallet, at: UnixSeconds = Number.POSITIVE_INFINITY): BigNumber =>
    statementOf(wallet, at)?.balance ?? NOTHING;

  /** Deposits minus withdrawals until `at`. */
  const depositsOf = (wallet: Wallet, at: UnixSeconds = Number.POSITIVE_INFINITY): BigNumber =>
    statementOf(wallet, at)?.deposits ?? NOTHING;

  const peakOf = (wallet: Wallet): BigNumber => statementOf(wallet, Number.POSITIVE_INFINITY)?.peak ?? NOTHING;

  /** Books a deposit or a profit. Bookings have to be made in chronological order. */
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

  /** Replaces a position with its new state. `before` is null for a new position, `after` for one that ends. */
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
    // `former` is in chronological order, so the search for a recent moment ends soon.
    for (let i = former.length - 1; i >= 0; i--) {
      const gone = former[i];
      if (!gone || gone.until <= at) break;
      if (gone.position.since <= at && gone.position.wallet === wallet) held.push(gone.position);
    }
    return held;
  }

  const profitsOf = (held: readonly OpenPosition[], at: UnixSeconds): BigNumber =>
    sumOf(held.map((each) => profitAt(each, new BigNumber(prices.markOf(each.pair, at)))));

  /** Unrealised profit of the open positions at `at`, before costs. */
  const unrealisedOf = (wallet: Wallet, at: UnixSeconds, isMeant = (_: OpenPosition) => true): BigNumber =>
    profitsOf(heldAt(wallet, at).filter(isMeant), at);

  /** Equity at `at`: balance, unrealised profit, and costs that are not booked yet. */
  function equityOf(wallet: Wallet, at: UnixSeconds): BigNumber {
    const held = heldAt(wallet, at);
    const costs = sumOf(held.map(({ fees, funding }) => fees.plus(funding)));
    return balanceOf(wallet, at).plus(profitsOf(held, at)).plus(costs).dp(2);
  }

  function standingAt(at: UnixSeconds): Standing {
    const paidIn = sumOf(wallets.map((each) => depositsOf(each, at)));
    const equity = sumOf(wallets.map((each) => equityOf(each, at)));
    return { paidIn: paidIn.toNumber(), earned: equity.minus(paidIn).toNumber() };
  }

  const standings = createStandings(standingAt, past.standings);

  /** Balance that open positions don't bind as margin. */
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
      standings: standings.state(),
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
    standingAt,
    standings,
    availableOf,
  };
}
