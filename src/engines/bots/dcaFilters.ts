import type { SignalFilterParams } from '#records/dcaBots';
import type { Direction, TimeframeCode } from '#records/units';
import type { DcaChoices } from './DcaChoices';
import { defaultFilterChoice, SIGNAL_FILTER_CHOICES } from './signalFilterChoices';

/** Ids of the entry filters, in the order in which requests list them. */
export const DCA_FILTERS = [
  'ma_position',
  'ema_cross',
  'rsi_signal',
  'wick_filter',
  'zone_filter',
  'sr_filter',
  'atr_trigger',
  'bb_filter',
  'macd_signal',
  'adx_signal',
  'stoch_signal',
  'cci_signal',
  'mfi_signal',
] as const;

/** Timeframes that the filters can use. */
export const FILTER_TIMEFRAMES = ['15', '60', '240', 'D'] as const satisfies readonly TimeframeCode[];

export type DcaFilter = (typeof DCA_FILTERS)[number];

/** Entry filters of a planned bot, which decide when it may buy. */
export interface DcaFilterPlan {
  readonly isOn: boolean;
  readonly ticked: readonly string[];
  /** The ticked filters, or none while filters are off. */
  readonly chosen: readonly DcaFilter[];
  readonly tf: TimeframeCode;
  readonly combineLogic: string;
  /** Settings of each filter, including the side of each chosen one. */
  readonly params: SignalFilterParams;
  readonly sides: { readonly [filter: string]: string | undefined };
  /** Whether RSI waits for an oversold market. Otherwise it skips buys while the market is overbought. */
  readonly isRsiForLows: boolean;
}

/** Default presets of the filters for zones, levels and Bollinger Bands. */
const PRESETS = {
  zone_filter: { preset: 'balanced' },
  bb_filter: { depth: 'near_lower' },
  sr_filter: { preset: 'simple' },
};

const sidesFor = (direction: Direction, own: DcaChoices['sides']) =>
  Object.fromEntries(
    [...SIGNAL_FILTER_CHOICES.keys()].map((filter) => [
      filter,
      own[filter] ?? defaultFilterChoice(filter, direction === 'short') ?? undefined,
    ]),
  );

type Chosen = Pick<DcaChoices, 'direction' | 'filtersOn' | 'filters' | 'filterTf' | 'combineLogic' | 'sides'>;

export const chosenFilters = ({ filtersOn, filters }: Pick<DcaChoices, 'filtersOn' | 'filters'>) =>
  filtersOn ? DCA_FILTERS.filter((filter) => filters.includes(filter)) : [];

export function dcaFilterPlan(choices: Chosen, stored: SignalFilterParams, scheduleMode: string): DcaFilterPlan {
  const chosen = chosenFilters(choices);
  const sides = sidesFor(choices.direction, choices.sides);

  const params = { ...stored };
  for (const [filter, preset] of Object.entries(PRESETS)) {
    if (choices.filters.includes(filter)) params[filter] = { ...preset, ...stored[filter] };
  }
  for (const filter of chosen) {
    const { key } = SIGNAL_FILTER_CHOICES.get(filter) ?? {};
    if (key) params[filter] = { ...params[filter], [key]: sides[filter] };
  }

  return {
    isOn: choices.filtersOn,
    ticked: choices.filters,
    chosen,
    tf: choices.filterTf,
    combineLogic: choices.combineLogic,
    params,
    sides,
    isRsiForLows: sides.rsi_signal !== 'above' && scheduleMode === 'signal',
  };
}
