/*
 * Turns a finished or running paper bot into the draft of a real one. The settings are read by
 * `paperSettings`, written into a record in the service's format, and converted by `toDcaBot`, so
 * a draft takes the same path as a bot that the service sends. Results, buys and brakes start at
 * zero or null instead of being copied.
 */
import type { PaperHistoryItem } from '#records/dcaBots';
import type { DcaBot } from './DcaBot';
import { toDcaBot } from './DcaBot';
import { paperSettings } from './paperSettings';

export interface BuySizes {
  /**
   * Null while the size is unknown, as when `scalePaperSizes` has no real balance. The draft then
   * gets 0 for `perBuy`, while an unknown `averaging` stays null.
   */
  readonly perBuy: number | null;
  /** Size of the first averaging order. */
  readonly averaging: number | null;
}

/** A draft of a real bot with the settings of a paper bot and the sizes given. Its brakes are set in the builder. */
export function paperCloneOf(item: PaperHistoryItem, { perBuy, averaging }: BuySizes): DcaBot {
  const settings = paperSettings(item);
  // Both readers are closures over the bot's settings, so they work without the object they are
  // taken from.
  const { number, text, takeProfitPct } = settings;
  // Only the coarse `interval` depends on the limit of 168 hours: 720 gives weekly, while 24 or no
  // figure gives daily. The exact hours are passed on beside it.
  const hours = number('interval_hours');
  // The two fields after the spread must stay there, since they replace what `toDcaBot` returns
  // for them.
  return {
    ...toDcaBot(
      {
        id: '',
        pair: item.pair,
        exchange: item.exchange,
        preset: text('preset') ?? 'custom',
        status: 'stopped',
        direction: settings.direction,
        leverage: settings.leverage,
        realized_pnl_usd: 0,
        unrealized_pnl_usd: 0,
        max_dd_pct: 0,
        daily_loss_limit: 0,
        capital_lock: 0,
        created_at: '',
        interval: hours !== null && hours >= 168 ? 'weekly' : 'daily',
        interval_hours: hours,
        interval_minutes: number('interval_minutes'),
        schedule_mode: text('schedule_mode') ?? 'hybrid',
        signal_filters: settings.filters,
        signal_filter_tf: text('signal_filter_tf') ?? '60',
        combine_logic: text('combine_logic') ?? 'AND',
        buy_size_mode: text('buy_size_mode') ?? 'fixed_usd',
        dynamic_multiplier: number('dynamic_multiplier'),
        trend_filter_enabled: false,
        trend_filter_rules: [],
        amount_per_buy: perBuy ?? 0,
        exit_mode: settings.exitMode ?? (takeProfitPct === null ? 'hold' : 'tp_target'),
        exit_value: takeProfitPct,
        take_profit_pct: takeProfitPct,
        stop_loss_pct: number('stop_loss_pct'),
        cycle_mode: settings.repeats,
        max_deal_hours: number('max_deal_hours'),
        so_enabled: settings.averages,
        so_count: number('so_count'),
        so_size_usd: averaging,
        price_deviation_pct: number('price_deviation_pct'),
        step_scale: number('step_scale'),
        volume_scale: number('volume_scale'),
        so_dev_initial_mode: text('so_dev_initial_mode') ?? 'pct',
        so_dev_step_mode: text('so_dev_step_mode') ?? 'pct',
        so_atr_initial_mult: number('so_atr_initial_mult'),
        so_atr_step_mult: number('so_atr_step_mult'),
        so_atr_tf: text('so_atr_tf'),
        buys_count: 0,
        avg_entry_usd: null,
        next_buy_at: null,
      },
      0,
    ),
    signalFilterParams: settings.filterParams,
    runtime: '',
  };
}
