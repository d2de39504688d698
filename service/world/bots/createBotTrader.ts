/*
 * Carries out the fills that a bot's rules have decided on. A fill changes the account's position
 * in the book, yields a new bot record with changed lots and totals, and is then reported. The bot
 * lists its lots singly while the book holds one position per bot and direction, so both have to
 * change in the same call. The record that was passed in stays as it is, so callers must continue
 * with the returned one, or the next fill would start from outdated lots.
 */
import BigNumber from 'bignumber.js';
import { roundDecimal } from '#base/roundDecimal';
import type { Direction, UnixSeconds } from '#records/units';
import { type CloseReason, sumOf } from '#service/world/exchange/ClosedTrade';
import type { Book } from '#service/world/exchange/createBook';
import { type OpenPosition, profitAt } from '#service/world/exchange/OpenPosition';
import { positionFrom, withLot } from '#service/world/exchange/positionFrom';
import type { Bot, BotReason, Lot } from './Bot';
import type { BotFill, Costs } from './BotDesk';
import type { Opening } from './BotOrder';
import { resultAt } from './resultAt';

/** Fees as fractions of the traded value. */
const FEES = { grid: 0.0006, dca: 0.00055 };

export const SOURCES = { grid: 'GRID', dca: 'DCA' } as const;
const SETUPS = { grid: 'GRID_RANGE', dca: 'DCA_LADDER' };

/**
 * The mapped type makes the compiler ask for an entry when a reason is added. Two reasons may
 * share one entry, as `stop_close` and `terminate` do.
 */
const CLOSE_REASONS: { readonly [Reason in BotReason]: CloseReason } = {
  plan: 'GRID_CLOSE',
  tp: 'BOT_TP',
  trailing: 'BOT_TRAILING',
  sl: 'BOT_SL',
  cycle_timeout: 'BOT_TIMEOUT',
  liquidation: 'LIQUIDATION',
  rcb_max_dd: 'BOT_MAXDD',
  rcb_daily_loss: 'BOT_DAILYLOSS',
  manual: 'BOT_MANUAL',
  stop_close: 'BOT_STOP',
  terminate: 'BOT_STOP',
};

interface TraderOptions {
  readonly book: Book;
  readonly now: () => UnixSeconds;
  readonly newId: () => string;
  readonly report: (bot: Bot, fill: BotFill) => void;
}

/**
 * Buys and sells for bots in the books of their account. All lots of a bot in one direction are one position there, so
 * balance, margin and equity need to know nothing of lots.
 */
export function createBotTrader({ book, now, newId, report }: TraderOptions) {
  const legOf = (bot: Bot, direction: Direction): OpenPosition | undefined =>
    book.positions().find((each) => each.bot === bot.id && each.direction === direction);

  // Expects the bot as it is after the fill, because the result is calculated from the record
  // given here.
  function tell(bot: Bot, fill: Omit<BotFill, 'type' | 'at' | 'result'>): void {
    report(bot, { type: 'fill', at: now(), ...fill, result: Math.round(resultAt(bot, fill.price) * 100) / 100 });
  }

  return {
    /** Profit of the open lots at this price, after their costs so far and the fee for closing them. */
    openResult({ id, kind }: Bot, at: number): number {
      const price = new BigNumber(at);
      const held = book.positions().filter((each) => each.bot === id);
      // Fees and funding are added because they carry their own sign, while the closing fee is
      // still to come and is subtracted. For a grid bot with 0.5 units at a price of 2000, that
      // fee is 0.5 × 2000 × 0.0006 = 0.60.
      const results = held.map((each) =>
        profitAt(each, price).plus(each.fees).plus(each.funding).minus(price.times(each.quantity).times(FEES[kind])),
      );
      return sumOf(results).dp(2).toNumber();
    },

    costs({ id }: Bot): Costs {
      // Closed trades name their cost `fee` and open positions `fees`, so the latter are renamed
      // to be summed together.
      const paid = [
        ...book.trades().filter(({ position }) => position.bot === id),
        ...book
          .positions()
          .filter(({ bot }) => bot === id)
          .map(({ fees, funding }) => ({ fee: fees, funding })),
      ];
      return {
        fee: sumOf(paid.map(({ fee }) => fee))
          .dp(2)
          .toNumber(),
        funding: sumOf(paid.map(({ funding }) => funding))
          .dp(2)
          .toNumber(),
      };
    },

    open<Kind extends Bot>(
      bot: Kind,
      { direction, level, quantity }: Omit<Opening, 'act' | 'on' | 'price'>,
      price: number,
    ): Kind {
      const { pair, wallet, activeLeverage: leverage, kind } = bot;
      const lot: Lot = { level, direction, price, quantity, at: now() };
      const order = {
        pair,
        wallet,
        source: SOURCES[kind],
        bot: bot.id,
        direction,
        quantity: new BigNumber(quantity),
        leverage,
        stop: null,
        targets: [],
        targetsSince: now(),
        plan: { entryMethod: kind, setup: SETUPS[kind], timeframe: null, playbookId: null, tags: [] },
      };
      const fill = { price: new BigNumber(price), feeRate: FEES[kind], at: now() };
      const held = legOf(bot, direction);
      // Another lot in the same direction keeps the id of the position that it joins. Only a first
      // lot gets a new id and records the wallet's balance.
      const id = held?.id ?? newId();
      const after = held
        ? withLot(held, order, fill)
        : positionFrom(order, { ...fill, id, equity: book.balanceOf(wallet) });
      book.replace(held ?? null, after, now());
      const bought = { ...bot, lots: [...bot.lots, lot], opened: bot.opened + 1 };
      tell(bought, { act: 'open', direction, level, price, quantity, reason: 'plan', pnl: 0 });
      return bought;
    },

    /** Closes either one lot or all lots of one direction. */
    close<Kind extends Bot>(bot: Kind, lots: readonly Lot[], price: number, reason: BotReason): Kind {
      // Only the first lot's direction is read, so all lots must share it. Without lots or a
      // matching position the bot returns unchanged and nothing is reported.
      const [first] = lots;
      const held = first && legOf(bot, first.direction);
      if (!held) return bot;
      const { direction } = first;
      // A single lot is closed with its own quantity, price and time. Several lots close the whole
      // position, so a mere part of them would leave lots in the record that the book no longer
      // holds.
      const lot = lots.length === 1 ? first : null;
      const quantity = lot ? new BigNumber(lot.quantity) : held.quantity;
      const trade = book.close(held, {
        id: newId(),
        quantity,
        price: new BigNumber(price),
        reason: CLOSE_REASONS[reason],
        feeRate: FEES[bot.kind],
        at: now(),
        ...(lot && { lot: { price: new BigNumber(lot.price), openedAt: lot.at, level: lot.level } }),
      });
      // Lots are compared by identity, so they must be taken from this bot's record and not be
      // copies.
      const rest = bot.lots.filter((each) => !lots.includes(each));
      const pnl = trade.pnl.toNumber();
      // One call counts as one close, however many lots it sells. The leverage in use returns to
      // the configured one only when no lot is left.
      const sold = {
        ...bot,
        lots: rest,
        closed: bot.closed + 1,
        earned: roundDecimal(bot.earned + pnl, 2),
        ...(rest.length === 0 && { idleSince: now(), activeLeverage: bot.leverage }),
      };
      const level = lot?.level ?? null;
      tell(sold, { act: 'close', direction, level, price, quantity: quantity.toNumber(), reason, pnl });
      return sold;
    },
  };
}
