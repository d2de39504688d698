import { numberOrNull } from '#base/numberOrNull';
import type { SignalFilterParams } from '#records/dcaBots';
import type { Direction } from '#records/units';
import type { DcaChoices } from './DcaChoices';
import { defaultFilterChoice, SIGNAL_FILTER_CHOICES } from './signalFilterChoices';

/** The entry filters, as requests list them. */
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

export type DcaFilter = (typeof DCA_FILTERS)[number];

/** What decides when a bot may buy. */
export interface DcaFilterPlan {
  readonly isOn: boolean;
  readonly ticked: readonly string[];
  /** The ticked ones while filters are on. */
  readonly chosen: readonly DcaFilter[];
  readonly tf: string;
  readonly combineLogic: string;
  /** Figures and presets of each filter, and the sides of those that count. */
  readonly params: SignalFilterParams;
  readonly sides: { readonly [filter: string]: string | undefined };
  readonly zonePreset: string;
  readonly bollingerDepth: string;
  readonly srPreset: string;
  /** RSI waits for a low. Otherwise it skips buys while the market is overheated. */
  readonly isRsiForLows: boolean;
}

/** A figure of a filter as it is set. */
export const filterFigure = (params: SignalFilterParams, filter: string, name: string, usual: number): number =>
  numberOrNull(params[filter]?.[name]) ?? usual;

const textOf = (value: unknown, usual: string): string => (typeof value === 'string' && value ? value : usual);

const sidesFor = (direction: Direction, own: DcaChoices['sides']) =>
  Object.fromEntries(
    [...SIGNAL_FILTER_CHOICES.keys()].map((filter) => [
      filter,
      own[filter] ?? defaultFilterChoice(filter, direction === 'short') ?? undefined,
    ]),
  );

type Chosen = Pick<
  DcaChoices,
  'direction' | 'filtersOn' | 'filters' | 'filterTf' | 'combineLogic' | 'sides' | 'srPreset'
>;

export const chosenFilters = ({ filtersOn, filters }: Pick<DcaChoices, 'filtersOn' | 'filters'>) =>
  filtersOn ? DCA_FILTERS.filter((filter) => filters.includes(filter)) : [];

export function dcaFilterPlan(choices: Chosen, stored: SignalFilterParams, scheduleMode: string): DcaFilterPlan {
  const chosen = chosenFilters(choices);
  const sides = sidesFor(choices.direction, choices.sides);
  const zonePreset = textOf(stored.zone_filter?.preset, 'balanced');
  const bollingerDepth = textOf(stored.bb_filter?.depth, 'near_lower');
  const presets = [
    ['zone_filter', 'preset', zonePreset],
    ['bb_filter', 'depth', bollingerDepth],
    ['sr_filter', 'preset', choices.srPreset],
  ] as const;

  const params = { ...stored };
  const add = (filter: string, name: string, value: string | undefined) => {
    params[filter] = { ...params[filter], [name]: value };
  };
  for (const filter of chosen) {
    const { key } = SIGNAL_FILTER_CHOICES.get(filter) ?? {};
    if (key) add(filter, key, sides[filter]);
  }
  for (const [filter, name, value] of presets) if (choices.filters.includes(filter)) add(filter, name, value);

  return {
    isOn: choices.filtersOn,
    ticked: choices.filters,
    chosen,
    tf: choices.filterTf,
    combineLogic: choices.combineLogic,
    params,
    sides,
    zonePreset,
    bollingerDepth,
    srPreset: choices.srPreset,
    isRsiForLows: sides.rsi_signal !== 'above' && scheduleMode === 'signal',
  };
}
