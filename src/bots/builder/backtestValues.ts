/*
 * Turns the name and value of a backtest result into a label and a text. Both exported functions
 * look the name up in `RESULTS`, where an entry may set a label, a number format and texts for
 * known values. Whatever the table leaves open falls back to a general form, so results that
 * nobody has listed stay readable. The translate function is passed in, which lets the code run
 * outside React.
 */
import { formatDecimals } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { MISSING } from '#core/format/writeNumber';
import type { translate } from '#i18n/catalogue';

/**
 * Taken from the catalogue's function by a type-only import, so this module doesn't load the
 * catalogue itself.
 */
type Translate = typeof translate;

/** Number of decimals for amounts from `least` on, largest first. Small amounts get more. */
type Steps = readonly (readonly [least: number, decimals: number])[];

/**
 * Writes the sign before the dollar sign and picks the decimals by size, so -0.5 with the steps of
 * `usd` becomes "-$0.5000".
 */
function writeMoney(amount: number, steps: Steps): string {
  const size = Math.abs(amount);
  // The first step that the size reaches wins, so steps must run from large to small; with [0, 4]
  // in front, every amount would get four decimals. Zero is handled first, or it would match the
  // last step and read "$0.0000".
  const decimals = size === 0 ? 2 : (steps.find(([least]) => size >= least)?.[1] ?? 2);
  return `${amount < 0 ? '-' : ''}$${formatDecimals(size, decimals)}`;
}

const isWhole = Number.isInteger;
/**
 * Amounts from one dollar on get cents. Smaller ones get four decimals, so that a fee or gain
 * below a cent doesn't read as zero.
 */
const usd = (amount: number) =>
  writeMoney(amount, [
    [1, 2],
    [0, 4],
  ]);
/** Costs are sent as positive numbers, and shown as parts of the net result. */
const cost = (amount: number) => usd(-amount);
/**
 * Finer steps than `usd`, because coins can cost fractions of a cent: 0.003747 falls through to
 * the last step and reads "$0.00374700", while 1234.5 reads "$1,234.50".
 */
const price = (amount: number) =>
  writeMoney(amount, [
    [100, 2],
    [1, 4],
    [0.01, 6],
    [0, 8],
  ]);
/**
 * Expects a number that is already in percent: 6.789 gives "6.79%".
 */
const percent = (number: number) => `${formatDecimals(number, 2)}%`;
const count = (number: number) => formatDecimals(number, 0);

/**
 * How one result is shown. `write` is used for numbers only and `values` for strings only, so an
 * entry needs just the one that fits its type.
 */
interface Named {
  /** Key of the label in `dcaBuilder`. Without one the result's name is shown. */
  readonly label?: string;
  /**
   * Gets finite numbers only; null, NaN and infinities are dealt with before it is called.
   */
  readonly write?: (number: number) => string;
  /** Keys of the texts for known values. */
  readonly values?: { readonly [value: string]: string };
}

/**
 * Shared by `stopped_reason` and `exit_reason`, so that both name the same cause alike.
 */
const ENDS = {
  stop_loss: 'btNilaiAlasanSl',
  take_profit: 'btNilaiAlasanTp',
  max_dd: 'btNilaiAlasanDd',
  daily_loss: 'btNilaiAlasanHarian',
  liquidation: 'btNilaiAlasanLiq',
};

/** Label and format of every known result, by its name. */
const RESULTS = new Map<string, Named>(
  Object.entries<Named>({
    strategy_type: { label: 'btLabelStrategy', values: { dca: 'btNilaiStrategiDca', grid: 'btNilaiStrategiGrid' } },
    pair: { label: 'btLabelPair' },
    exchange: { label: 'btLabelExchange' },
    period_days: { label: 'btLabelPeriodDays', write: count },
    period_days_efektif: {
      label: 'btLabelPeriodDaysEfektif',
      // Whole days stay short while parts of a day remain visible: 30 reads "30" and 29.5 reads
      // "29.50".
      write: (days: number) => formatDecimals(days, isWhole(days) ? 0 : 2),
    },
    candles_fetched: { label: 'btLabelCandlesFetched', write: count },
    tf_basis: { label: 'btLabelTfBasis' },

    estimated_pnl_usd: { label: 'btLabelPnlUsd', write: usd },
    estimated_pnl_gross_usd: { label: 'btLabelPnlGross', write: usd },
    estimated_pnl_pct: { label: 'btLabelPnlPct', write: percent },
    realized_pnl_usd: { label: 'btLabelRealized', write: usd },
    unrealized_end_usd: { label: 'btLabelUnrealEnd', write: usd },
    amount_invested: { label: 'btLabelAmountInvested', write: usd },
    notional_invested: { label: 'btLabelNotionalInvested', write: usd },
    estimated_value: { label: 'btLabelEstValue', write: usd },
    avg_entry_usd: { label: 'btLabelAvgEntry', write: price },
    estimated_fee_usd: { label: 'btLabelFeeUsd', write: cost },
    estimated_funding_usd: { label: 'btLabelFundingUsd', write: cost },
    open_notional_end_usd: { label: 'btLabelOpenNotional', write: usd },
    neutral_harga_seed: { label: 'btLabelSeedRange', write: price },
    max_drawdown_pct: { label: 'btMaxDrawdown', write: percent },
    grid_spacing_pct: { label: 'btLabelGridSpacing', write: percent },

    total_buys: { label: 'btLabelTotalBuys', write: count },
    total_fills: { label: 'btLabelTotalFills', write: count },
    grid_cycles: { label: 'btLabelGridCycles', write: count },
    cycles: { label: 'btLabelCycles', write: count },
    open_lots_end: { label: 'btLabelOpenLots', write: count },
    max_dd_cuts: { label: 'btLabelMaxDdCuts', write: count },
    liquidations: { label: 'btLabelLiquidations', write: count },
    trailing_up_levels: { write: count },
    trailing_down_levels: { write: count },
    neutral_level_sisi_beli: { label: 'btLabelLevelSisiBeli', write: count },
    neutral_level_sisi_jual: { label: 'btLabelLevelSisiJual', write: count },
    leverage_applied: { label: 'btLabelLeverage', write: (number: number) => `${count(number)}x` },

    schedule_mode: {
      label: 'btLabelScheduleMode',
      values: {
        interval: 'btNilaiJadwalInterval',
        signal: 'btNilaiJadwalSignal',
        hybrid: 'btNilaiJadwalHybrid',
        manual: 'btNilaiJadwalManual',
        continuous: 'btNilaiJadwalContinuous',
      },
    },
    direction: {
      label: 'btLabelDirection',
      values: { long: 'btNilaiArahLong', short: 'btNilaiArahShort', neutral: 'btNilaiArahNeutral' },
    },
    allocation_mode: {
      label: 'btLabelAllocMode',
      values: {
        equal: 'btNilaiAlokasiEqual',
        'martingale_1.3': 'btNilaiAlokasiM13',
        'martingale_1.5': 'btNilaiAlokasiM15',
        custom: 'btNilaiAlokasiCustom',
      },
    },
    buy_size_mode: {
      label: 'btLabelBuySizeMode',
      values: { fixed_usd: 'btNilaiUkuranTetap', dynamic: 'btNilaiUkuranDinamis' },
    },
    exit_mode_triggered: { label: 'btLabelExitTriggered' },
    stopped_out: { label: 'btLabelStoppedOut' },
    stopped_reason: { label: 'btLabelStoppedReason', values: ENDS },
    exit_reason: { label: 'btLabelExitReason', values: ENDS },
    alasan_diam: {
      label: 'btLabelAlasanDiam',
      values: {
        harga_tidak_pernah_masuk_range: 'btNilaiDiamLuarRange',
        satu_leg_kekurangan_level: 'btNilaiDiamLegTipis',
      },
    },
  }),
);

/**
 * Codes whose name can't be built by adding a unit. Case matters: 'M' becomes "1M", a month,
 * whereas '1' becomes "1m", a minute.
 */
const TIMEFRAMES = new Map([
  ['60', '1H'],
  ['120', '2H'],
  ['240', '4H'],
  ['360', '6H'],
  ['720', '12H'],
  ['D', '1D'],
  ['W', '1W'],
  ['M', '1M'],
]);

/**
 * The table goes first, since '240' would also pass the test for digits and read "240m" instead of
 * "4H". Other digits count as minutes, so '15' gives "15m"; any other code is shown unchanged.
 */
const timeframeName = (code: string) => TIMEFRAMES.get(code) ?? (/^\d+$/.test(code) ? `${code}m` : code);

/**
 * Accepts any value, so it can be mapped over array items that aren't strings.
 */
const inWords = (text: unknown) => String(text).replaceAll('_', ' ');

/** Label of a backtest's result. */
export function backtestLabel(key: string, t: Translate): string {
  // Undefined both for an unknown name and for an entry without a label, such as
  // `trailing_up_levels`.
  const label = RESULTS.get(key)?.label;
  return label ? t(`dcaBuilder.${label}`) : inWords(key);
}

/** Writes a backtest's result as text. */
export function formatBacktestValue(key: string, value: unknown, t: Translate): string {
  // The empty object lets unknown names continue with neither format nor texts.
  const { write, values } = RESULTS.get(key) ?? {};
  // Zero and false are real results and must get past this check, so it names the empty values
  // instead of testing for falsy ones.
  if (value === null || value === undefined || value === '') return MISSING;
  if (typeof value === 'boolean') return t(value ? 'dcaBuilder.btNilaiYa' : 'dcaBuilder.btNilaiTidak');
  if (typeof value === 'number') {
    // NaN and infinities would otherwise reach the formatters as if they were amounts.
    if (!Number.isFinite(value)) return MISSING;
    // Without a format, whole numbers get no decimals and others get four: 1.5 under an unknown
    // name reads "1.5000".
    return write ? write(value) : formatDecimals(value, isWhole(value) ? 0 : 4);
  }
  if (typeof value === 'string') {
    // These three have open sets of values, so they are converted by rule and not looked up in
    // `values`.
    if (key === 'exchange') return exchangeDisplayName(value);
    if (key === 'pair') return value.toUpperCase();
    if (key === 'tf_basis') return timeframeName(value);
    // A value without a text is shown in its own words: 'every_full_moon' reads "every full moon".
    const named = values?.[value];
    return named ? t(`dcaBuilder.${named}`) : inWords(value);
  }
  // An empty array would join to an empty text, so it gets the dash for missing values.
  if (Array.isArray(value)) return value.length > 0 ? value.map(inWords).join(', ') : MISSING;
  // Last resort for objects, which have no wording of their own.
  return JSON.stringify(value);
}
