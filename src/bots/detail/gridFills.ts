import { numberOrNull } from '#base/numberOrNull';
import type { BotEvent } from '#records/bots';
import type { TradeSide, UnixSeconds } from '#records/units';

export interface GridFill {
  readonly key: string;
  readonly time: UnixSeconds | null;
  /** At the exchange, which may be earlier than the bot has heard of it. */
  readonly filledAt: UnixSeconds | null;
  readonly side: TradeSide;
  readonly price: number;
  readonly qty: number;
  /** What it has earned; 0 for one that has opened something. */
  readonly pnl: number;
  readonly level: number;
  /** What the bot is worth after it; null where that is not known. */
  readonly balance: number | null;
}

/** A grid's trades from its log, in the order of the log. */
export const gridFillsOf = (events: readonly BotEvent[]): readonly GridFill[] =>
  events.map(({ ts, detail = {} }, index) => {
    const read = (name: string) => numberOrNull(detail?.[name]) ?? 0;
    return {
      key: `${events.length - index}`,
      time: ts ?? null,
      filledAt: numberOrNull(detail?.exchange_filled_at) || ts || null,
      side: String(detail?.side).toUpperCase() === 'SELL' ? 'SELL' : 'BUY',
      price: read('price'),
      qty: read('qty'),
      pnl: read('pnl_realized_delta'),
      level: read('level_id'),
      balance: numberOrNull(detail?.equity_after),
    };
  });
