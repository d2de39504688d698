import type { UnixMs } from '#records/units';
import type { DcaBot } from './DcaBot';
import { dcaHoldingsQty } from './dcaHoldingsQty';
import { estimateDcaNetPnl } from './estimateDcaNetPnl';
import { estimateGridNetPnl } from './estimateGridNetPnl';
import type { GridBot } from './GridBot';

/** Fields of a bot that its result depends on. */
type Earning =
  | Pick<GridBot, 'kind' | 'openLots' | 'pnlReal' | 'pnlUnreal'>
  | Pick<
      DcaBot,
      | 'kind'
      | 'holdings'
      | 'investedUsd'
      | 'buysCount'
      | 'amountPerBuy'
      | 'avgEntry'
      | 'dealStartAt'
      | 'direction'
      | 'pnlReal'
      | 'pnlUnreal'
    >;

export interface BotPnl {
  /** Profit of everything that it has closed. */
  readonly realized: number;
  /** Net profit if the rest were closed now. Null if it is unknown, and for a DCA bot without an open deal. */
  readonly unrealized: number | null;
  readonly total: number;
}

function unrealizedOf(bot: Earning, price: number | null, now: UnixMs): number | null {
  if (bot.kind === 'grid')
    return estimateGridNetPnl({ lots: bot.openLots, mark: price, engineNet: bot.pnlUnreal }, now);
  const deal = {
    qty: bot.holdings ?? (dcaHoldingsQty(bot) || null),
    mark: price,
    invested: bot.investedUsd,
    dealStartAt: bot.dealStartAt,
    buys: bot.buysCount,
    short: bot.direction === 'short',
    engineNet: bot.pnlUnreal,
  };
  return estimateDcaNetPnl(deal, now);
}

/** Profit or loss of a bot, for every list, page and sum. Without a price, the service's own figure is used. */
export function liveBotPnl(bot: Earning, price: number | null, now: UnixMs): BotPnl {
  const realized = bot.pnlReal || 0;
  const unrealized = unrealizedOf(bot, price, now);
  return { realized, unrealized, total: realized + (unrealized ?? 0) };
}
