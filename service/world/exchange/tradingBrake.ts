import BigNumber from 'bignumber.js';
import { DAY, MINUTE } from '#base/durations';
import type { RiskOverrides } from '#records/risk';
import { toMs, type UnixSeconds } from '#records/units';
import { importantNewsAt } from '#service/news/importantNewsAt';
import type { Words } from '#service/words';
import { isCounted, sumOf } from './ClosedTrade';
import type { Book } from './createBook';
import { isOrdered, type PositionSource, type Wallet } from './OpenPosition';
import type { PlacedOrder } from './PlacedOrder';

/** Limits for the result of a day or session, which count from the result at their last change. */
export const DAY_LIMITS = ['safety_daily_loss_pct', 'safety_session_loss_pct', 'safety_daily_profit_pct'] as const;

/** A user's own trading limits, and the time zone in which their days begin. */
export interface OwnLimits {
  readonly risk: RiskOverrides;
  /** Time at which each limit was last changed. */
  readonly changedAt?: Partial<Record<(typeof DAY_LIMITS)[number], UnixSeconds>>;
  /** Seconds that their time zone is ahead of UTC. */
  readonly offset: () => UnixSeconds;
}

interface Wish {
  readonly source: PositionSource;
  readonly wallet: Wallet;
  /** Whether the order adds to an open position. */
  readonly isAdding: boolean;
  /** Orders that the exchange is about to fill. */
  readonly sent: readonly PlacedOrder[];
}

/** Length of a trading session. A day has three: Asia, London, New York. */
const SESSION = DAY / 3;

/**
 * Largest loss and profit that the trades closed between two moments have reached together since the limit was set, in
 * percent of the balance before. A limit that was reached once holds until the end of the day or session.
 */
export function reachedPct(book: Book, since: UnixSeconds, until: UnixSeconds, changedAt: UnixSeconds = 0) {
  const trades = book.trades().filter(({ closedAt }) => since <= closedAt && closedAt <= until);
  let earned = sumOf(trades.filter(({ closedAt }) => closedAt < changedAt).map(({ pnl }) => pnl));
  let [lowest, highest] = [earned, earned];
  for (const { closedAt, pnl } of trades) {
    if (closedAt < changedAt) continue;
    earned = earned.plus(pnl);
    lowest = BigNumber.min(lowest, earned);
    highest = BigNumber.max(highest, earned);
  }
  const before = sumOf(book.wallets().map((each) => book.balanceOf(each, until))).minus(earned);
  const shareOf = (amount: BigNumber) => (before.gt(0) ? amount.div(before).times(100).toNumber() : 0);
  return { loss: shareOf(lowest.negated()), profit: shareOf(highest) };
}

/**
 * The limit of their own that keeps a user from trading now, as a text; null if there is none. Buys of grid and DCA
 * bots count neither as trades of the day nor for the pause between entries.
 */
export function tradingBrake(
  book: Book,
  now: UnixSeconds,
  { risk, offset, changedAt }: OwnLimits,
  wish: Wish,
): Words | null {
  const counted = () => book.trades().filter(isCounted);
  const midnight = () => now - ((now + offset()) % DAY);
  const session = () => now - (now % SESSION);
  const reachedFor = (limit: (typeof DAY_LIMITS)[number], since: UnixSeconds) =>
    reachedPct(book, since, now, changedAt?.[limit]);

  /** A time on the user's clock, rounded up to the minute. */
  const clock = (at: UnixSeconds) =>
    new Date(toMs(Math.ceil((at + offset()) / MINUTE) * MINUTE)).toISOString().slice(11, 16);

  /** Drawdown of the wallet from its highest balance, in percent. */
  function fallPct(): number {
    const peak = book.peakOf(wish.wallet);
    return peak.minus(book.equityOf(wish.wallet, now)).div(peak).times(100).toNumber();
  }

  /** Opening times of all positions, closed ones included, and of those that are about to open. */
  const entries = () => [
    ...wish.sent.map(({ placedAt }) => placedAt),
    ...new Map(
      [...counted().map(({ position }) => position), ...book.positions().filter(isOrdered)].map(
        ({ id, openedAt }) => [id, openedAt] as const,
      ),
    ).values(),
  ];
  const tradesToday = () => entries().filter((openedAt) => openedAt >= midnight()).length;
  const heldByHand = () =>
    [...book.positions().filter(({ isOrphan }) => !isOrphan), ...wish.sent].filter(({ source }) => source === 'MANUAL')
      .length;

  /**
   * End of the pause after `losses` losses in a row; 0 if there were none. If no length is set, the pause lasts for the
   * rest of the session.
   */
  function restsUntil(losses: number): UnixSeconds {
    const trades = counted();
    const end = trades.at(-1)?.closedAt ?? 0;
    const pause = risk.safety_streak_cooldown_min;
    // A position that is closed in parts counts once, by the sum of its results.
    const last = [...new Set(trades.map(({ position }) => position.id).reverse())].slice(0, losses);
    const hasLost = (id: string) =>
      sumOf(trades.filter(({ position }) => position.id === id).map(({ pnl }) => pnl)).lt(0);
    if (last.length < losses || !last.every(hasLost)) return 0;
    return pause ? end + pause * MINUTE : end - (end % SESSION) + SESSION;
  }

  const isSet = (limit: number | null | undefined): limit is number => typeof limit === 'number';
  const reaches = (limit: number | null | undefined, value: () => number) => isSet(limit) && value() >= limit;
  const cooldown = risk.safety_entry_cooldown_min;
  const isByBot = wish.source === 'GRID' || wish.source === 'DCA';
  const streakPause = isSet(risk.safety_streak_n) ? restsUntil(risk.safety_streak_n) : 0;
  const entryPause = isSet(cooldown) && !isByBot ? Math.max(0, ...entries()) + cooldown * MINUTE : 0;
  const isNewByHand = wish.source === 'MANUAL' && !wish.isAdding;

  if (reaches(risk.safety_daily_loss_pct, () => reachedFor('safety_daily_loss_pct', midnight()).loss))
    return {
      id: 'Batas rugi harianmu tercapai. Posisi baru bisa dibuka lagi besok.',
      en: 'Your daily loss limit is reached. New positions can be opened again tomorrow.',
    };
  if (reaches(risk.safety_session_loss_pct, () => reachedFor('safety_session_loss_pct', session()).loss))
    return {
      id: `Batas rugi sesi ini tercapai. Sesi berikutnya mulai pukul ${clock(session() + SESSION)}.`,
      en: `Your loss limit for this session is reached. The next one begins at ${clock(session() + SESSION)}.`,
    };
  if (reaches(risk.safety_daily_profit_pct, () => reachedFor('safety_daily_profit_pct', midnight()).profit))
    return {
      id: 'Target profit harianmu tercapai. Posisi baru bisa dibuka lagi besok.',
      en: 'Your daily profit target is reached. New positions can be opened again tomorrow.',
    };
  if (reaches(risk.safety_trailing_equity_pct, fallPct))
    return { id: 'Ekuitas sudah turun melewati batasmu.', en: 'Your equity has fallen below your limit.' };
  if (now < streakPause)
    return {
      id: `Jeda setelah rugi beruntun berlaku sampai pukul ${clock(streakPause)}.`,
      en: `The pause after losses in a row lasts until ${clock(streakPause)}.`,
    };
  if (wish.source === 'AUTO' && reaches(risk.max_trades_per_day, tradesToday))
    return { id: 'Jumlah trade hari ini sudah mencapai batasmu.', en: "Today's trades have reached your limit." };
  if (now < entryPause)
    return {
      id: `Jeda antar entry berlaku sampai pukul ${clock(entryPause)}.`,
      en: `The pause between entries lasts until ${clock(entryPause)}.`,
    };
  if (isNewByHand && reaches(risk.max_pos_manual, heldByHand))
    return { id: 'Jumlah posisi manual sudah mencapai batasmu.', en: 'Your manual positions have reached your limit.' };
  if (risk.safety_news_pause && importantNewsAt(now))
    return { id: 'Trading dijeda di sekitar berita penting.', en: 'Trading is paused around important news.' };
  return null;
}
