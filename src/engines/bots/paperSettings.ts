/*
 * Reads the loosely typed settings of a paper bot into checked values, with null, false or an
 * empty list for what is absent or malformed. Common settings are returned ready to use, and the
 * rest can be read by key through the returned `number`, `text` and `brake`. Switches count as on
 * only if they are exactly `true`, so the text "true" leaves them off.
 */
import { isObject, textOf } from '#base/jsonText';
import { numberOrNull } from '#base/numberOrNull';
import type { PaperHistoryItem, SignalFilterParams } from '#records/dcaBots';

function readFilterParams(value: unknown): SignalFilterParams {
  const params: Record<string, Record<string, number | string>> = {};
  for (const [filter, set] of Object.entries(isObject(value) ? value : {})) {
    const read: Record<string, number | string> = {};
    // Other kinds of values are dropped one by one, so a broken one doesn't cost the filter its
    // remaining settings.
    for (const [name, one] of Object.entries(isObject(set) ? set : {}))
      if (typeof one === 'number' || typeof one === 'string') read[name] = one;
    // A filter whose settings aren't an object still gets an entry, an empty one.
    params[filter] = read;
  }
  return params;
}

/** Settings of a paper bot. Figures may be text, and some are missing in `setelan` but present in the item itself. */
export function paperSettings({ setelan, ...item }: PaperHistoryItem) {
  const number = (key: string) => numberOrNull(setelan?.[key]);
  // Empty text becomes null, so that a caller's default after `??` applies.
  const text = (key: string) => textOf(setelan?.[key]) || null;
  const exitMode = text('exit_mode');
  const target = number('take_profit_pct') ?? numberOrNull(item.take_profit_pct);
  // Some bots have their target only as a fraction, in `exit_value`.
  const asFraction = exitMode === 'tp_target' ? number('exit_value') : null;
  const filters = setelan?.signal_filters;
  // Without a usable `rcb`, `brake` looks keys up in an empty object instead of failing.
  const brakes = isObject(setelan?.rcb) ? setelan.rcb : {};
  return {
    number,
    text,
    exitMode,
    takeProfitPct: target ?? (asFraction === null ? null : asFraction * 100),
    perBuy: number('buy_size_usd') ?? numberOrNull(item.buy_size_usd),
    leverage: number('leverage') ?? item.leverage,
    direction: (item.direction ?? text('direction')) === 'short' ? 'short' : 'long',
    averages: setelan?.so_enabled === true,
    repeats: setelan?.cycle_mode === true,
    filters: Array.isArray(filters) ? filters.map(String) : [],
    filterParams: readFilterParams(setelan?.signal_filter_params),
    brake: (key: string) => numberOrNull(brakes[key]),
  };
}
