import type { UnixMs } from '#records/units';
import type { DcaBot } from './DcaBot';
import { dcaHoldingsQty } from './dcaHoldingsQty';
import { estimateDcaNetPnl } from './estimateDcaNetPnl';
import { estimateGridNetPnl } from './estimateGridNetPnl';
import type { GridBot } from './GridBot';

/** What has to be known of a bot to tell what it earns. */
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
  /** What it has earned with all that it has closed. */
  readonly realized: number;
  /** What closing the rest now would bring, after its costs. Null when it holds nothing, or nobody knows. */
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
    short: bot.direction === 'short',
    engineNet: bot.pnlUnreal,
  };
  return estimateDcaNetPnl(deal, now);
}

/** What a bot has earned or lost, for every list, page and sum. Without a price the service's last figure counts. */
export function liveBotPnl(bot: Earning, price: number | null, now: UnixMs): BotPnl {
  const realized = bot.pnlReal || 0;
  const unrealized = unrealizedOf(bot, price, now);
  return { realized, unrealized, total: realized + (unrealized ?? 0) };
}
