import { numberOrNull } from '#base/numberOrNull';
import type { BotEvent } from '#records/bots';
import type { TradeSide, UnixSeconds } from '#records/units';

export interface GridFill {
  readonly key: string;
  readonly time: UnixSeconds | null;
  /** Time at the exchange. `time` is later if the bot noticed the fill late. */
  readonly filledAt: UnixSeconds | null;
  readonly side: TradeSide;
  readonly price: number;
  readonly qty: number;
  /** Realised profit; 0 for fills that open a position. */
  readonly pnl: number;
  readonly level: number;
  /** Balance of the bot after the fill; null if unknown. */
  readonly balance: number | null;
}

/** Fills of a grid bot from its log, in the same order. */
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
