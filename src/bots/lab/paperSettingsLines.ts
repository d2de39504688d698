/*
 * Turns a paper bot's stored settings into label and value pairs for display. paperSettings reads
 * the item once, and its result, with lookups by key, is passed to one helper for each of the
 * longer values. The helpers return finished text, and parts that don't apply are dropped on the
 * way by `joined`. The texts are translated during the call and not through a hook.
 */
import { paperSettings } from '#engines/bots/paperSettings';
import { translate as t } from '#i18n/catalogue';
import type { PaperHistoryItem } from '#records/dcaBots';
import { plainNumber } from './plainNumber';

type Settings = ReturnType<typeof paperSettings>;

/**
 * Leaves out false, null and empty parts, so callers can write `condition && text`: "3x", false
 * and "dev 2%" give "3x · dev 2%". Without any part left the result is an empty string.
 */
const joined = (...parts: readonly (string | false | null)[]) => parts.filter(Boolean).join(' · ');

function schedule({ number, text }: Settings): string {
  // The order of the checks decides: three modes are named outright, then minutes win over hours.
  // Other modes, like "hybrid", fall through to the interval. With 0 minutes, 24 hours reads as
  // daily, 168 as weekly and 36 as every 36 hours.
  const mode = text('schedule_mode') ?? '';
  const [minutes, hours] = [number('interval_minutes') ?? 0, number('interval_hours')];
  if (mode === 'manual') return t('lab.rwStManual');
  if (mode === 'continuous') return t('lab.rwStBeruntun');
  if (mode === 'signal') return t('lab.rwStSaatFilter');
  if (minutes > 0) return t('lab.rwStTiapMenit', { n: minutes });
  if (hours === 24) return t('lab.rwStHarian');
  if (hours !== null && hours >= 168 && hours % 168 === 0) return t('lab.rwStMingguan');
  return hours === null ? mode || '-' : t('lab.rwStTiapJam', { n: hours });
}

function takeProfit({ exitMode, takeProfitPct }: Settings): string {
  if (exitMode === 'hold' || takeProfitPct === null) return t('lab.rwStTahan');
  return `${plainNumber(takeProfitPct)}%${exitMode === 'tp_trailing' ? ' trailing' : ''}`;
}

function averaging({ averages, number }: Settings): string {
  if (!averages) return t('lab.rwStOff');
  const part = (key: string, write: (figure: string) => string) => {
    // An unset figure gives false, which `joined` drops. A zero is kept, as in "dev 0%".
    const figure = number(key);
    return figure !== null && write(plainNumber(figure));
  };
  return joined(
    `${plainNumber(number('so_count'))}x`,
    part('so_size_usd', (size) => `$${size}`),
    part('price_deviation_pct', (percent) => `dev ${percent}%`),
    part('step_scale', (scale) => `step ${scale}`),
    part('volume_scale', (scale) => `vol ${scale}`),
  );
}

function brakes({ brake }: Settings): string {
  // These brakes are fractions, unlike take profit and stop loss, which are written as they are.
  // 0.07 * 100 is 7.000000000000001 in floating point, and the rounding in plainNumber makes it
  // "7%".
  const percent = (share: number) => `${plainNumber(share * 100)}%`;
  const [drawdown, usd, share, cap] = [
    brake('max_dd_pct'),
    brake('daily_loss_usd'),
    brake('daily_loss_pct'),
    brake('capital_cap_per_bot'),
  ];
  // A daily limit in dollars wins over one given as a share. If both are null this is false, and
  // the limit is left out below.
  const daily = usd === null ? share !== null && percent(share) : `$${plainNumber(usd)}`;
  return joined(
    drawdown !== null && `Max DD ${percent(drawdown)}`,
    daily && t('lab.rwStBatasHarian', { batas: daily }),
    cap !== null && `Cap $${plainNumber(cap)}`,
  );
}

/** Settings of a paper bot as labels and values. */
export function paperSettingsLines(item: PaperHistoryItem): readonly (readonly [label: string, value: string])[] {
  const settings = paperSettings(item);
  const { number, text, perBuy, leverage, direction, filters, repeats } = settings;
  // A stored multiplier counts only in "dynamic" mode. In other modes it is ignored.
  const multiplier = text('buy_size_mode') === 'dynamic' ? number('dynamic_multiplier') : null;
  // A missing limit becomes 0, and 0 adds no limit to the cycle line.
  const hours = number('max_deal_hours') ?? 0;
  const stop = number('stop_loss_pct');
  // Empty if no brake is set. The whole row is then omitted, while SL, SO and the filter keep
  // their rows and say that they are off.
  const stopped = brakes(settings);
  return [
    [t('lab.rwStJadwal'), joined(schedule(settings), text('schedule_mode') === 'hybrid' && t('lab.rwStPlusFilter'))],
    [
      t('lab.rwStPerBeli'),
      joined(
        perBuy === null ? '-' : `$${plainNumber(perBuy)}`,
        multiplier !== null && t('lab.rwStDinamis', { m: plainNumber(multiplier) }),
      ),
    ],
    [
      t('lab.rwStArah'),
      `${direction === 'short' ? 'Short' : 'Long'}${leverage !== null && leverage > 1 ? ` ${leverage}x` : ''}`,
    ],
    ['TP', takeProfit(settings)],
    ['SL', stop === null ? t('lab.rwStOff') : `${plainNumber(stop)}%`],
    ['SO', averaging(settings)],
    [
      t('lab.rwStSiklus'),
      repeats
        ? joined(t('lab.rwStUlang'), hours > 0 && t('lab.rwStMaksJam', { n: plainNumber(hours) }))
        : t('lab.rwStSekali'),
    ],
    [
      'Filter',
      filters.length > 0
        ? joined(filters.join(', '), `TF ${text('signal_filter_tf') ?? '-'}`, text('combine_logic') ?? 'AND')
        : t('lab.rwStOff'),
    ],
    ...(stopped ? [[t('lab.rwStRem'), stopped] as const] : []),
  ];
}
