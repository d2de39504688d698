/*
 * Turns the request for a DCA bot into checked settings. Numbers pass through the shared readers,
 * which throw with the name of the field, and null in the result stands for a part that is
 * switched off. The pause is read before the plan because the time of day depends on it, and the
 * amount because the ladder falls back on it.
 */
import { DAY, HOUR, MINUTE } from '#base/durations';
import { isObject } from '#base/jsonText';
import type { DcaDeployRequest } from '#records/dcaBots';
import type { TimeframeCode, UnixSeconds } from '#records/units';
import { invalidField } from '#service/invalidValue';
import { pairNamed } from '#service/prices/pairs';
import { isTimeframe } from '#service/prices/timeframes';
import { readChoice } from '#service/readText';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { DcaPlan, DcaSettings, Ladder, SignalFilters } from './Bot';
import { readBrakes } from './readBrakes';
import { readCount, readFigure, readLeverage, readWanted } from './readFigure';

const [MOST_BUYS, MOST_FILTERS] = [10, 20];
/**
 * 720 hours are 30 days and limit both the interval and the longest deal; 1440 minutes are one
 * day.
 */
const [MOST_HOURS, MOST_MINUTES] = [720, 1440];
const INTERVALS: { readonly [interval: string]: UnixSeconds | undefined } = {
  hourly: HOUR,
  daily: DAY,
  weekly: 7 * DAY,
};

/**
 * An unknown timeframe gives way to the usual one without an error, whereas `readGrid` refuses it.
 */
const timeframe = (value: unknown, usual: TimeframeCode): TimeframeCode =>
  typeof value === 'string' && isTimeframe(value) ? value : usual;

function readLadder(sent: DcaDeployRequest, amount: number): Ladder | null {
  // The count is read before the switch is looked at, so a count out of range is refused even if
  // the ladder is off.
  const count = readCount('so_count', sent.so_count, MOST_BUYS);
  if (sent.so_enabled !== true || count === 0) return null;
  // The ATR multiples stay null unless their own mode asks for them, so first deviation and step
  // can be set independently.
  const isByAtr = (mode: string | undefined) => mode === 'atr';
  return {
    count,
    size: readFigure('so_size_usd', sent.so_size_usd) ?? amount,
    deviation: readFigure('price_deviation_pct', sent.price_deviation_pct) ?? 0,
    step: readFigure('step_scale', sent.step_scale) ?? 1,
    volume: readFigure('volume_scale', sent.volume_scale) ?? 1,
    deviationAtr: isByAtr(sent.so_dev_initial_mode)
      ? readFigure('so_atr_initial_mult', sent.so_atr_initial_mult)
      : null,
    stepAtr: isByAtr(sent.so_dev_step_mode) ? readFigure('so_atr_step_mult', sent.so_atr_step_mult) : null,
    atrTimeframe: timeframe(sent.so_atr_tf, '60'),
  };
}

function readFilters(sent: DcaDeployRequest): SignalFilters | null {
  const { signal_filters: ids, signal_filter_params: params } = sent;
  if (!Array.isArray(ids) || ids.length > MOST_FILTERS || !ids.every((id) => typeof id === 'string'))
    throw invalidField('signal_filters', 'Must be a list of names');
  // An empty list becomes null, and `signalsAt` then confirms every buy.
  if (ids.length === 0) return null;
  return {
    ids,
    params: isObject(params) ? params : {},
    timeframe: timeframe(sent.signal_filter_tf, '240'),
    needsAll: sent.combine_logic !== 'OR',
  };
}

function readBuyTime(text: unknown): UnixSeconds | null {
  if (!text) return null;
  // "14:30" gives 14 hours and 30 minutes, 52200 seconds. "24:00" and "9:30" don't match. Midnight
  // passes the check below, since "00" is a text that isn't empty.
  const [, hours, minutes] = /^([01]\d|2[0-3]):([0-5]\d)$/.exec(String(text)) ?? [];
  if (!hours) throw invalidField('buy_time_utc', 'Must be a time of day');
  return Number(hours) * HOUR + Number(minutes) * MINUTE;
}

/** Reads the time from one scheduled buy to the next. */
function readPause(sent: DcaDeployRequest): UnixSeconds | null {
  const minutes = readCount('interval_minutes', sent.interval_minutes, MOST_MINUTES);
  const hours = readCount('interval_hours', sent.interval_hours, MOST_HOURS);
  // Minutes go before hours, and hours before the named interval, because 0 falls through. With 0
  // minutes and 4 hours the pause is 14400 seconds. Null means that no interval is known.
  return minutes * MINUTE || hours * HOUR || (INTERVALS[sent.interval] ?? null);
}

/** Reads the settings of a DCA bot. */
export function readDca(sent: DcaDeployRequest, wallet: Wallet): DcaSettings {
  const exit = readChoice('exit_mode', sent.exit_mode, ['hold', 'tp_target', 'tp_trailing']);
  // A `take_profit_pct` of 0 reads as null, so `exit_value` is used then too.
  const target = readFigure('take_profit_pct', sent.take_profit_pct) ?? readFigure('exit_value', sent.exit_value);
  const every = readPause(sent);
  const amount = readWanted('amount_per_buy', sent.amount_per_buy);
  const plan: DcaPlan = {
    direction: readChoice('direction', sent.direction, ['long', 'short']),
    amount,
    dynamic: sent.buy_size_mode === 'dynamic' ? readFigure('dynamic_multiplier', sent.dynamic_multiplier) : null,
    schedule: readChoice('schedule_mode', sent.schedule_mode, ['interval', 'hybrid', 'signal', 'continuous', 'manual']),
    every,
    pausesAfterDeal: sent.cycle_mode === true && Number(sent.interval_minutes) > 0,
    // A time of day makes sense only for intervals of a day or more.
    buyTime: every && every >= DAY ? readBuyTime(sent.buy_time_utc) : null,
    isInstant: sent.first_buy_mode === 'instant',
    filters: readFilters(sent),
    ladder: readLadder(sent, amount),
    takeProfit: exit === 'hold' ? null : target,
    isTrailing: exit === 'tp_trailing',
    stopLoss: readFigure('stop_loss_pct', sent.stop_loss_pct),
    cycles: sent.cycle_mode === true,
    longestDeal: readCount('max_deal_hours', sent.max_deal_hours, MOST_HOURS) * HOUR || null,
  };
  return {
    kind: 'dca',
    pair: pairNamed(sent.pair, wallet.exchange),
    wallet,
    leverage: readLeverage(sent.leverage),
    plan,
    brakes: readBrakes(sent.breaker),
    sent,
  };
}
