import { isPositive } from '#base/isPositive';
import type { TypedNumber } from '#base/TypedNumber';
import { EXCHANGES } from '#records/exchanges';
import type { GridFacts } from './GridFacts';
import {
  GRID_DIRECTIONS,
  type GridBounds,
  type GridChoices,
  type GridDirection,
  type GridSettings,
} from './gridChoices';
import type { GridPresetSettings } from './gridPresetSettings';
import { gridRange, knowsMoves } from './gridRange';
import { gridRiskAt, presetOfBand, riskBandOf } from './gridRisk';
import { automaticCount, LEAST_GRIDS, MOST_GRIDS } from './gridSizing';

/** Values of the fields in the grid builder. */
export interface GridForm {
  readonly exchange: string;
  readonly pair: string;
  readonly presets: GridFacts['presets'];
  /** The selected template, with the figures of the risk slider once it was moved. */
  readonly card: GridPresetSettings;
  /** From 0 to 1. */
  readonly risk: number;
  /** Settings that apply. A neutral grid becomes a long one if the exchange has no neutral grids. */
  readonly settings: GridSettings;
  readonly directions: readonly GridDirection[];
  readonly bounds: GridBounds;
  /** Whether the range comes from the bot that is edited or cloned, so that none has to be loaded. */
  readonly hasOwnRange: boolean;
  /** Where the range comes from: the service's data about the pair, or the user. Null for a provisional range. */
  readonly rangeBasis: 'moves' | 'hand' | null;
  /** Whether the risk slider can set the range. */
  readonly knowsMoves: boolean;
  readonly gridCount: TypedNumber;
  /** Number of grids that follows from template and capital; null if neither gives one. */
  readonly automaticCount: number | null;
  readonly isCountAutomatic: boolean;
  readonly brakes: GridChoices['brakes'];
}

const USUAL_RISK = 0.5;
const USUAL_COUNT = 15;

const OWN_SETTINGS: GridPresetSettings = {
  id: 'custom',
  presetKey: 'custom',
  gridsN: null,
  maxDDN: null,
  dailyPctN: null,
  atrMult: null,
};

/** The template that a form starts with. An edited or cloned bot keeps its own, even if the service doesn't list it. */
export function firstCard(
  { card, source }: Pick<GridChoices, 'card' | 'source'>,
  presets: readonly GridPresetSettings[],
): GridPresetSettings {
  if (card) return card;
  if (source) {
    const own = presets.find(({ presetKey }) => presetKey === source.preset.toLowerCase());
    return { ...(own ?? OWN_SETTINGS), presetKey: source.preset };
  }
  return presetOfBand(presets, 'balanced') ?? presets[1] ?? presets[0] ?? OWN_SETTINGS;
}

function cardInUse(choices: GridChoices, presets: readonly GridPresetSettings[]): GridPresetSettings {
  const { risk } = choices;
  const card = firstCard(choices, presets);
  if (risk === undefined) return card;
  return { ...(presetOfBand(presets, riskBandOf(risk)) ?? card), ...gridRiskAt(presets, risk) };
}

export const hasOwnRange = ({ source, bounds }: GridChoices): boolean => source !== null && bounds !== undefined;

const clampCount = (count: number) => Math.min(MOST_GRIDS, Math.max(LEAST_GRIDS, count));

/** A typed number to calculate with; 0 while it is invalid. */
export const plain = (typed: TypedNumber): number => (isPositive(typed) ? typed : 0);

export const leverageOf = ({ leverage }: GridSettings): number => Math.max(1, plain(leverage));

export function gridForm(choices: GridChoices, facts: GridFacts): GridForm {
  const { pair, risk, settings, brakes } = choices;
  const { exchange, range, firstPrice, least } = facts;
  const presets = choices.presets ?? facts.presets;
  const card = cardInUse(choices, presets ?? []);
  const hasNeutral = EXCHANGES.get(exchange)?.neutralGrids !== undefined;
  const directions = GRID_DIRECTIONS.filter((it) => it !== 'neutral' || hasNeutral);
  const { bounds, basis } = gridRange(choices, { range, firstPrice }, risk === undefined ? null : card.atrMult);
  const automatic = automaticCount(card, {
    capital: plain(settings.capital),
    leverage: leverageOf(settings),
    low: plain(bounds.low),
    high: plain(bounds.high),
    least,
  });
  return {
    exchange,
    pair,
    presets,
    card,
    risk: risk ?? USUAL_RISK,
    settings: { ...settings, direction: directions.includes(settings.direction) ? settings.direction : 'long' },
    directions,
    bounds,
    hasOwnRange: hasOwnRange(choices),
    rangeBasis: basis,
    knowsMoves: knowsMoves(range),
    gridCount: choices.gridCount === undefined ? clampCount(automatic ?? USUAL_COUNT) : choices.gridCount,
    automaticCount: automatic,
    isCountAutomatic: choices.gridCount === undefined,
    brakes,
  };
}
