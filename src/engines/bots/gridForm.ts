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

/** What the fields of the grid builder show. */
export interface GridForm {
  readonly exchange: string;
  readonly pair: string;
  readonly presets: GridFacts['presets'];
  /** The template in use, with the figures of the risk slider once that was moved. */
  readonly card: GridPresetSettings;
  /** From 0 to 1. */
  readonly risk: number;
  /** As they act: a neutral grid that the exchange does not know is a long one. */
  readonly settings: GridSettings;
  readonly directions: readonly GridDirection[];
  readonly bounds: GridBounds;
  /** The bot that this one is made from brought its range along: nobody is asked for one. */
  readonly hasOwnRange: boolean;
  /** Where the range comes from: how far the pair usually moves, or somebody's hand. Null while it only stands in. */
  readonly rangeBasis: 'moves' | 'hand' | null;
  /** The risk slider can set the range. */
  readonly knowsMoves: boolean;
  readonly gridCount: TypedNumber;
  /** What template and capital make of the count; null where neither says anything. */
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

/** The template that a form begins with. A bot that is edited or cloned keeps its own, also when nobody knows that one. */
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

/** What is typed as a number to reckon with: 0 as long as it is none. */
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
