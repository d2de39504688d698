import { isPositive } from '#base/isPositive';
import { roundDecimal } from '#base/roundDecimal';
import type { TypedNumber } from '#base/TypedNumber';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { Direction, Percent } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import { type BotPortfolio, botPortfolio } from './botPortfolio';
import { buildDcaLadder, type DcaLadder, type DcaLadderParams } from './buildDcaLadder';
import type { DcaCard, DcaChoices, DcaFigures, DcaInterval, SpacingMode } from './DcaChoices';
import type { DcaFacts } from './DcaFacts';
import { dcaBrakes } from './dcaBrakes';
import { CUSTOM_DCA, firstDcaCard, soSettingsChanged, usualPreset } from './dcaCards';
import { chosenFilters, type DcaFilterPlan, dcaFilterPlan } from './dcaFilters';
import { type DcaLimits, dcaLimits } from './dcaLimits';
import type { DcaPresetSettings } from './dcaPresetSettings';
import { type DcaRisk, dcaRisk, type PlannedLevel } from './dcaRisk';
import { dcaMonthlyEstimate, dcaScheduleOf, keepsBuying } from './dcaSchedule';
import { type FilterOverlays, filterOverlays } from './filterOverlays';
import { largestBuy } from './largestBuy';

/** Why a bot can't be created or saved like this. */
export type DcaFault = 'loading' | 'noAmount' | 'poor' | 'belowMinimum' | 'aboveLock' | 'noFilter' | 'blocked';

export interface DcaSchedulePlan {
  readonly interval: DcaInterval;
  readonly hours: number | null;
  /** Name of the schedule in the service's records. */
  readonly mode: string;
  readonly reenters: boolean;
  readonly reentryMinutes: number;
  readonly cycles: boolean;
  readonly maxDealHours: number | null;
  readonly buyTime: string;
  readonly firstBuyMode: 'scheduled' | 'instant';
  readonly buySizeMode: string;
  readonly dynamicMultiplier: number | null;
}

/** Distances and sizes of the averaging orders. */
export interface DcaSpacingPlan {
  readonly soSizeUsd: number | null;
  readonly priceDeviationPct: Percent | null;
  readonly stepScale: number | null;
  readonly volumeScale: number | null;
  readonly soDevInitialMode: SpacingMode;
  readonly soDevStepMode: SpacingMode;
  readonly soAtrInitialMult: number | null;
  readonly soAtrStepMult: number | null;
  /** First distance in percent if it is set in ATR; null if unknown. */
  readonly atrPct: Percent | null;
}

/** Everything that the DCA builder shows, asks and sends. */
export interface DcaPlan {
  readonly use: DcaChoices['use'];
  readonly exchange: string;
  readonly pair: string;
  readonly direction: Direction;
  readonly card: DcaCard;
  /** The highlighted card. Once a template's settings are changed, it is the one for custom settings. */
  readonly cardId: string;
  readonly presetKey: string;
  /** The choices that this plan was made from, for the next change. */
  readonly choices: DcaChoices;
  /** Chosen settings, before limits are applied. */
  readonly figures: DcaFigures;
  readonly amount: TypedNumber;
  /** `amount` as a number to calculate with; 0 while it is invalid. */
  readonly perBuy: number;
  /** The same for a buy at a good price, which may be larger. */
  readonly largestBuy: number;
  readonly leverage: number | null;
  readonly effLev: number;
  readonly takeProfit: Percent | null;
  readonly stopLoss: Percent | null;
  readonly exitMode: string;
  readonly exitValue: Percent | null;
  readonly schedule: DcaSchedulePlan;
  /** Whether the bot places averaging orders, and how many. */
  readonly soEnabled: boolean;
  readonly soCount: number | null;
  readonly spacing: DcaSpacingPlan;
  readonly filters: DcaFilterPlan;
  readonly overlays: FilterOverlays;
  readonly brakes: BreakerValues;
  readonly paperEquity: number;
  readonly price: number | null;
  /** Ladder with all orders, and with those that the capital lock can pay for. */
  readonly full: DcaLadder | null;
  readonly funded: DcaLadder | null;
  readonly risk: DcaRisk;
  readonly levels: readonly PlannedLevel[];
  readonly monthly: number;
  readonly limits: DcaLimits;
  /** Null for paper bots and for existing ones. */
  readonly portfolio: BotPortfolio | null;
  /** Set if the ladder needs more than what is free. */
  readonly shortfall: { readonly free: number; readonly need: number; readonly isSevere: boolean } | null;
  readonly fault: DcaFault | null;
}

const MOST = { soCount: 10, volumeScale: 3, takeProfitPct: 50 } as const;
const USUAL_TAKE_PROFIT: Percent = 5;

const atMost = (value: number | null, most: number): number | null => value && Math.min(value, most);

/** Applies the limits for bots with averaging orders. */
const withinLimits = (figures: DcaFigures): DcaFigures =>
  figures.soEnabled
    ? {
        ...figures,
        soCount: atMost(figures.soCount, MOST.soCount),
        volumeScale: atMost(figures.volumeScale, MOST.volumeScale),
        takeProfitPct: figures.takeProfitPct && Math.min(Number(figures.takeProfitPct), MOST.takeProfitPct),
      }
    : figures;

/**
 * How a deal ends with a profit. A bot with averaging orders always has a target; others can also hold, or trail the
 * price.
 */
function exitOf({ exitMode, exitValue, takeProfitPct }: Omit<DcaFigures, 'soEnabled'>, soEnabled: boolean) {
  if (!soEnabled && exitMode !== 'tp_target') return { exitMode, exitValue, takeProfit: null };
  const takeProfit = takeProfitPct ?? (soEnabled ? USUAL_TAKE_PROFIT : exitValue);
  return { exitMode: 'tp_target', exitValue: takeProfit, takeProfit };
}

function soSizeFor({ soSize }: DcaFigures, amount: number): number | null {
  if (!soSize) return null;
  return amount === soSize.perBuy ? soSize.usd : roundDecimal((soSize.usd / soSize.perBuy) * amount, 2);
}

/** The highlighted card, and the template's name for the bot's record. */
function chosenCard(choices: DcaChoices, card: DcaCard, figures: DcaFigures, presets: readonly DcaPresetSettings[]) {
  const { use } = choices;
  if (card.id === null) {
    const named = [...presets, CUSTOM_DCA].find(({ presetKey }) => presetKey === card.presetKey.toLowerCase());
    return { cardId: (named ?? usualPreset(presets) ?? CUSTOM_DCA).id ?? '', presetKey: card.presetKey };
  }
  const isFromTemplate = use === 'new' || use === 'paper';
  const isOther = isFromTemplate && figures.soEnabled && soSettingsChanged(card.figures, figures);
  const { id, presetKey } = isOther ? CUSTOM_DCA : card;
  return { cardId: id ?? '', presetKey };
}

/**
 * Whether the capital lock stops the bot from buying, or from buying at a good price. A bot that was saved like this can
 * still change its other settings.
 */
function isAboveLock({ largestBuy: largest, brakes: { capLock }, choices: { edited } }: Omit<DcaPlan, 'fault'>) {
  const isAsSaved = edited?.capitalLock === capLock && largestBuy(edited) === largest;
  return capLock > 0 && largest > capLock && !isAsSaved;
}

function faultOf(plan: Omit<DcaPlan, 'fault'>, isSettled: boolean): DcaFault | null {
  const { use, amount, limits, schedule, filters, portfolio } = plan;
  if (!isSettled) return 'loading';
  if (!isPositive(amount)) return 'noAmount';
  if (use !== 'edit' && limits.neededLeverage !== null) return 'poor';
  if (limits.minBuy !== null && amount < limits.minBuy) return 'belowMinimum';
  if (isAboveLock(plan)) return 'aboveLock';
  if (schedule.interval === 'trigger' && filters.chosen.length === 0) return 'noFilter';
  return portfolio?.isBlocked ? 'blocked' : null;
}

export function dcaPlan(choices: DcaChoices, facts: DcaFacts): DcaPlan {
  const { use, direction, paperEquity } = choices;
  const isLiveAndNew = use === 'new' || use === 'clone';

  const hasCard = choices.card !== undefined || (facts.presets !== undefined && facts.exchange !== undefined);
  const card = choices.card ?? firstDcaCard(facts.presets);
  const figures = { ...card.figures, ...choices.own };
  const { soEnabled, ...limited } = withinLimits(figures);
  const effLev = Math.max(1, choices.leverage ?? 1);
  const limits = dcaLimits(choices, facts, effLev);
  const amount = choices.amount === undefined ? limits.enoughAmount : choices.amount;
  const perBuy = isPositive(amount) ? amount : 0;

  const schedule = dcaScheduleOf(figures, chosenFilters(choices).length > 0);
  const soSizeUsd = soSizeFor(figures, perBuy);
  const exit = exitOf(limited, soEnabled);
  const largest = largestBuy({ ...choices, amountPerBuy: perBuy });
  const monthly = dcaMonthlyEstimate(figures.interval, largest);

  const ladder: DcaLadderParams = {
    count: soEnabled ? limited.soCount : 0,
    dev: limited.priceDeviationPct && Number(limited.priceDeviationPct),
    step: limited.stepScale,
    vol: limited.volumeScale,
    base: largest,
    soSize: soSizeUsd || perBuy,
    direction,
    devMode: limited.soDevInitialMode,
    stepMode: limited.soDevStepMode,
    atrInitMult: limited.soAtrInitialMult,
    atrStepMult: limited.soAtrStepMult,
    atr: facts.atr?.atr,
    current: facts.atr?.current,
  };
  const full = buildDcaLadder(ladder);
  // Default capital lock: enough for all orders, or for a month of buys.
  const usualLock = Math.max(1, Math.ceil(roundDecimal(full?.modalMax ?? Math.max(largest, monthly), 6)));
  const brakes = dcaBrakes(choices.brakes, figures, usualLock, limits.mostLock);
  const funded = buildDcaLadder({ ...ladder, cap: brakes.capLock });

  const price = facts.price || null;
  const { risk, levels } = dcaRisk({
    perBuy,
    keepsBuying: keepsBuying({ interval: figures.interval, mode: schedule.mode, cycles: choices.cycles }),
    funded,
    afterUsualBuy: buildDcaLadder({ ...ladder, base: perBuy, cap: brakes.capLock }),
    price,
    direction,
    leverage: effLev,
    mmr: facts.mmr ?? undefined,
    brakes,
    takeProfit: exit.takeProfit,
    stopLoss: limited.stopLossPct,
  });
  const filters = dcaFilterPlan(choices, figures.signalFilterParams, schedule.mode);
  const need = funded?.modalMax ?? 0;
  const free = facts.free ?? Number.POSITIVE_INFINITY;

  const plan = {
    use,
    exchange: choices.exchange ?? facts.exchange ?? MAIN_EXCHANGE,
    pair: choices.pair,
    direction,
    card,
    ...chosenCard(choices, card, figures, facts.presets ?? []),
    choices,
    figures,
    amount,
    perBuy,
    largestBuy: largest,
    leverage: choices.leverage,
    effLev,
    stopLoss: limited.stopLossPct,
    ...exit,
    schedule: {
      interval: figures.interval,
      ...schedule,
      reenters: figures.reenters && figures.interval === 'continuous',
      reentryMinutes: choices.reentryMinutes,
      cycles: choices.cycles,
      maxDealHours: choices.maxDealHours,
      buyTime: choices.buyTime,
      firstBuyMode: choices.firstBuyMode,
      buySizeMode: choices.buySizeMode,
      dynamicMultiplier: choices.dynamicMultiplier,
    },
    soEnabled,
    soCount: limited.soCount,
    spacing: {
      soSizeUsd,
      priceDeviationPct: limited.priceDeviationPct,
      stepScale: limited.stepScale,
      volumeScale: limited.volumeScale,
      soDevInitialMode: limited.soDevInitialMode,
      soDevStepMode: limited.soDevStepMode,
      soAtrInitialMult: limited.soAtrInitialMult,
      soAtrStepMult: limited.soAtrStepMult,
      atrPct:
        facts.atr && limited.soAtrInitialMult
          ? ((limited.soAtrInitialMult * facts.atr.atr) / facts.atr.current) * 100
          : null,
    },
    filters,
    overlays: filterOverlays({
      signalFilters: filters.chosen,
      signalFilterParams: filters.params,
      direction,
      scheduleMode: schedule.mode,
    }),
    brakes,
    paperEquity,
    price,
    full,
    funded,
    risk,
    // The chart adjusts to the first levels that it gets, so provisional ones are held back.
    levels: hasCard ? levels : [],
    monthly,
    limits,
    portfolio: isLiveAndNew ? botPortfolio('dca', facts.portfolio, brakes.capLock) : null,
    shortfall: isLiveAndNew && need > free ? { free, need, isSevere: free < (funded?.base ?? 0) } : null,
  };
  const hasAmount = choices.amount !== undefined || facts.minBuy !== undefined;
  return { ...plan, fault: faultOf(plan, hasCard && hasAmount) };
}

/** After the first change, a form keeps the card and the exchange that it shows, once they are known. */
export const fixDca = (_: DcaChoices, { fault, use, card, exchange }: DcaPlan): Partial<DcaChoices> => ({
  // A card without an id belongs to a bot, or stands in while templates are loading.
  ...((card.id !== null || use === 'clone' || use === 'edit') && { card }),
  ...(fault !== 'loading' && { exchange }),
});
