/*
 * Gives live and paper bots one common shape, so that the tiles need no separate code for them.
 * dealOf extends a live bot by two flags; paperDealOf translates a service record, turning its
 * amounts into numbers and filling in what a paper bot lacks. The defaults matter to the readers
 * of DealBot: null stands for unknown, and 0 for nothing held or locked.
 */
import { numberOrNull } from '#base/numberOrNull';
import { ageOrNull } from '#engines/bots/BotCommon';
import type { DcaBot } from '#engines/bots/DcaBot';
import { pairToBase } from '#engines/bots/pairToBase';
import type { PaperDcaBot } from '#records/dcaBots';
import type { UnixMs } from '#records/units';

/** Fields that the tiles of live and paper DCA bots need. */
export type DealBot = Pick<
  DcaBot,
  | 'kind'
  | 'pair'
  | 'base'
  | 'exchange'
  | 'status'
  | 'direction'
  | 'leverage'
  | 'leverageActive'
  | 'amountPerBuy'
  | 'investedUsd'
  | 'buysCount'
  | 'holdings'
  | 'avgEntry'
  | 'pnlReal'
  | 'pnlUnreal'
  | 'takeProfitPct'
  | 'dealStartAt'
  | 'dealAge'
  | 'idleAge'
  | 'nextBuyAt'
  | 'scheduleMode'
  | 'interval'
  | 'intervalHours'
  | 'intervalMinutes'
  | 'cycleMode'
  | 'soEnabled'
  | 'soCount'
  | 'soSizeUsd'
  | 'soLadderLive'
  | 'priceDeviationPct'
  | 'stepScale'
  | 'volumeScale'
  | 'capitalLock'
> & { readonly hasFilter: boolean; readonly isPaper: boolean };

/**
 * The spread keeps all fields of the bot, also those that DealBot does not declare. One signal
 * filter is enough to set hasFilter.
 */
export const dealOf = (bot: DcaBot): DealBot => ({ ...bot, hasFilter: bot.signalFilters.length > 0, isPaper: false });

/**
 * The status is lowercased because the tiles compare it with lowercase names, and a missing
 * direction counts as long. Unknown profits become NaN, not 0, so they can't pass for a break-even
 * result, but any sum with them is NaN too. Without a live ladder the field is null, which makes
 * DealBody count the buys instead. The null idleAge keeps the idle time off the tile.
 */
export const paperDealOf = (paper: PaperDcaBot, now: UnixMs): DealBot => ({
  kind: 'dca',
  pair: paper.pair,
  base: pairToBase(paper.pair),
  exchange: paper.exchange,
  status: (paper.status ?? '').toLowerCase(),
  direction: paper.direction ?? 'long',
  leverage: paper.leverage,
  leverageActive: null,
  amountPerBuy: numberOrNull(paper.buy_size_usd) ?? 0,
  investedUsd: numberOrNull(paper.invested_usd),
  buysCount: paper.buys_count,
  holdings: numberOrNull(paper.total_qty) ?? 0,
  avgEntry: numberOrNull(paper.avg_entry),
  pnlReal: numberOrNull(paper.realized_pnl) ?? Number.NaN,
  pnlUnreal: numberOrNull(paper.unrealized_pnl) ?? Number.NaN,
  takeProfitPct: numberOrNull(paper.take_profit_pct),
  dealStartAt: paper.deal_start_ts,
  dealAge: ageOrNull(paper.deal_start_ts, now),
  idleAge: null,
  nextBuyAt: paper.next_buy_at,
  scheduleMode: paper.schedule_mode ?? '',
  interval: '—',
  intervalHours: paper.interval_hours,
  intervalMinutes: paper.interval_minutes,
  cycleMode: paper.cycle_mode ?? false,
  soEnabled: paper.so_enabled ?? false,
  soCount: paper.so_count ?? null,
  soSizeUsd: numberOrNull(paper.so_size_usd),
  soLadderLive: paper.so_ladder_live ?? null,
  priceDeviationPct: numberOrNull(paper.price_deviation_pct),
  stepScale: numberOrNull(paper.step_scale),
  volumeScale: numberOrNull(paper.volume_scale),
  capitalLock: 0,
  hasFilter: paper.filter_on,
  isPaper: true,
});
