import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import type { TypedNumber } from '#base/TypedNumber';
import type { PortfolioCheck } from '#records/bots';
import type { Direction, Fraction, Percent } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import { buildDcaLadder, type DcaLadder, type DcaLadderParams } from './buildDcaLadder';
import type { DcaCard, DcaChoices, DcaFigures, DcaInterval, SpacingMode } from './DcaChoices';
import { CUSTOM_DCA, firstDcaCard, soSettingsChanged, usualPreset } from './dcaCards';
import { chosenFilters, type DcaFilterPlan, dcaFilterPlan } from './dcaFilters';
import type { DcaPresetSettings } from './dcaPresetSettings';
import { type DcaRisk, dcaRisk, type PlannedLevel } from './dcaRisk';
import { dcaMonthlyEstimate, dcaScheduleOf } from './dcaSchedule';
import { type FilterOverlays, filterOverlays } from './filterOverlays';

/** Undefined while an answer is on its way, null when the service can't say. */
type Fact<Value> = Value | null | undefined;

/** What the service says about what has been chosen. */
export interface DcaFacts {
  /** Where the user trades, until the form has an exchange of its own; undefined as long as that may change. */
  readonly exchange: string | undefined;
  readonly presets: Fact<readonly DcaPresetSettings[]>;
  readonly price: Fact<number>;
  readonly mmr: Fact<Fraction>;
  /** How far the price usually moves, and what it was then. */
  readonly atr: Fact<{ readonly atr: number; readonly current: number }>;
  readonly minBuy: Fact<number>;
  /** Of the account that bots trade on. */
  readonly balance: Fact<number>;
  /** What the other bots there leave. */
  readonly free: Fact<number>;
  readonly portfolio: Fact<PortfolioCheck>;
}

/** Why a bot can't be made or saved like this. */
export type DcaFault = 'loading' | 'noAmount' | 'poor' | 'belowMinimum' | 'noFilter' | 'blocked';

export interface DcaSchedulePlan {
  readonly interval: DcaInterval;
  readonly hours: number | null;
  /** What the service calls it. */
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

/** Where averaging orders lie, and how they grow. */
export interface DcaSpacingPlan {
  readonly soSizeUsd: number | null;
  readonly priceDeviationPct: Percent | null;
  readonly stepScale: number | null;
  readonly volumeScale: number | null;
  readonly soDevInitialMode: SpacingMode;
  readonly soDevStepMode: SpacingMode;
  readonly soAtrInitialMult: number | null;
  readonly soAtrStepMult: number | null;
  /** The first distance in ATR comes to so much; null while nobody knows. */
  readonly atrPct: Percent | null;
}

/** How much of the account's equity DCA bots would bind with this one. */
export interface DcaPortfolio {
  readonly equity: number | null;
  readonly committed: number;
  readonly spent: number;
  readonly capLock: number;
  readonly total: number;
  /** Null without a limit. */
  readonly capFraction: Fraction | null;
  readonly mostUsd: number | null;
  readonly isBlocked: boolean;
}

export interface DcaLimits {
  readonly minBuy: number | null;
  readonly minAmount: number;
  readonly mostAmount: number;
  readonly balance: number | null;
  /** The most that the capital lock can be; null where only the panel's own limit holds. */
  readonly mostLock: number | null;
  /** With it the balance would do for the smallest buy; null when it does, or with none. */
  readonly neededLeverage: number | null;
}

/** All that the DCA builder shows, asks and sends. */
export interface DcaPlan {
  readonly use: DcaChoices['use'];
  readonly exchange: string;
  readonly pair: string;
  readonly direction: Direction;
  readonly card: DcaCard;
  /** The card that stands out: another one when figures were changed. */
  readonly cardId: string;
  readonly presetKey: string;
  /** For what is done next. */
  readonly choices: DcaChoices;
  /** As they were chosen, before limits. */
  readonly figures: DcaFigures;
  readonly amount: TypedNumber;
  readonly leverage: number | null;
  readonly effLev: number;
  readonly takeProfit: Percent | null;
  readonly stopLoss: Percent | null;
  readonly exitMode: string;
  readonly exitValue: Percent | null;
  readonly schedule: DcaSchedulePlan;
  /** Whether the bot buys again while the price runs against it, and how often. */
  readonly soEnabled: boolean;
  readonly soCount: number | null;
  readonly spacing: DcaSpacingPlan;
  readonly filters: DcaFilterPlan;
  readonly overlays: FilterOverlays;
  readonly brakes: BreakerValues;
  readonly paperEquity: number;
  readonly price: number | null;
  /** With all orders, and with those that the capital lock pays for. */
  readonly full: DcaLadder | null;
  readonly funded: DcaLadder | null;
  readonly risk: DcaRisk;
  readonly levels: readonly PlannedLevel[];
  readonly monthly: number;
  readonly limits: DcaLimits;
  /** Null for bots on paper and those that exist. */
  readonly portfolio: DcaPortfolio | null;
  /** What the ladder needs beyond what is free. */
  readonly shortfall: { readonly free: number; readonly need: number; readonly isSevere: boolean } | null;
  readonly fault: DcaFault | null;
}

const MOST = { soCount: 10, volumeScale: 3, takeProfitPct: 50 } as const;
const USUAL_AMOUNT = 10;
const USUAL_TAKE_PROFIT: Percent = 5;
const MOST_AMOUNT_UNKNOWN = 500;
const MOST_DAILY_LOSS = 500;

const atMost = (value: number | null, most: number): number | null => value && Math.min(value, most);

/** With averaging orders some figures have limits. */
const withinLimits = (figures: DcaFigures): DcaFigures =>
  figures.soEnabled
    ? {
        ...figures,
        soCount: atMost(figures.soCount, MOST.soCount),
        volumeScale: atMost(figures.volumeScale, MOST.volumeScale),
        takeProfitPct: figures.takeProfitPct && Math.min(Number(figures.takeProfitPct), MOST.takeProfitPct),
      }
    : figures;

/** The brake on drawdown lets the whole ladder fill, and a little more. */
function usualMaxDD({ soEnabled, soCount, priceDeviationPct, stepScale }: DcaFigures): Percent {
  const first = Number(priceDeviationPct);
  if (!soEnabled || !soCount || !(first > 0)) return 20;
  let depth = 0;
  for (let gap = 0; gap < Math.min(soCount, MOST.soCount); gap++) depth += first * (stepScale ?? 1) ** gap;
  return Math.min(90, Math.max(1, Math.ceil(roundDecimal(depth, 9)) + 10));
}

function soSizeFor({ soSize }: DcaFigures, amount: number): number | null {
  if (!soSize) return null;
  return amount === soSize.perBuy ? soSize.usd : roundDecimal((soSize.usd / soSize.perBuy) * amount, 2);
}

/** The card that stands out, and what the bot's record will name. */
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

function limitsOf({ use, paperEquity }: DcaChoices, facts: DcaFacts, effLev: number): DcaLimits {
  const minBuy = facts.minBuy ?? null;
  const balance = use === 'paper' ? paperEquity : (facts.balance ?? null);
  const whole = balance === null ? null : Math.max(1, Math.floor(balance));
  const minAmount = minBuy === null ? 1 : Math.ceil(minBuy) + 1;
  const mostAmount = whole ?? MOST_AMOUNT_UNKNOWN;
  const isPoor = minBuy !== null && balance !== null && minAmount > mostAmount;
  return {
    minBuy,
    minAmount,
    mostAmount,
    balance,
    mostLock: use === 'edit' ? null : whole,
    neededLeverage: isPoor ? Math.ceil((minBuy * effLev) / Math.max(1, mostAmount - 1)) : null,
  };
}

function brakesOf(chosen: Partial<BreakerValues>, figures: DcaFigures, usualLock: number, most: number | null) {
  const { capLock = usualLock } = chosen;
  return {
    maxDD: usualMaxDD(figures),
    maxDDAction: 'close',
    dailyLossMode: 'usd',
    dailyLoss: Math.min(usualLock, MOST_DAILY_LOSS),
    dailyLossPct: 5,
    ...chosen,
    capLock: Math.min(capLock, most ?? Number.POSITIVE_INFINITY),
  } satisfies BreakerValues;
}

function portfolioOf(check: PortfolioCheck | null | undefined, capLock: number): DcaPortfolio {
  const equity = check?.supported ? numberOrNull(check.equity_usd) : null;
  const committed = numberOrNull(check?.committed_active_usd) ?? 0;
  const cap = numberOrNull(check?.cap_fraction) ?? 0;
  const total = committed + capLock;
  return {
    equity,
    committed,
    spent: numberOrNull(check?.spent_active_usd) ?? 0,
    capLock,
    total,
    capFraction: cap > 0 ? cap : null,
    mostUsd: numberOrNull(check?.max_allowed_usd),
    isBlocked: cap > 0 && isPositive(equity) && total / equity > cap,
  };
}

function faultOf(plan: Omit<DcaPlan, 'fault'>, isSettled: boolean): DcaFault | null {
  const { use, amount, limits, schedule, filters, portfolio } = plan;
  if (!isSettled) return 'loading';
  if (!isPositive(amount)) return 'noAmount';
  if (use !== 'edit' && limits.neededLeverage !== null) return 'poor';
  if (limits.minBuy !== null && amount < limits.minBuy) return 'belowMinimum';
  if (schedule.interval === 'trigger' && filters.chosen.length === 0) return 'noFilter';
  return portfolio?.isBlocked ? 'blocked' : null;
}

export function dcaPlan(choices: DcaChoices, facts: DcaFacts): DcaPlan {
  const { use, direction, paperEquity } = choices;
  const isLiveAndNew = use === 'new' || use === 'clone';

  const card = choices.card ?? firstDcaCard(facts.presets);
  const figures = { ...card.figures, ...choices.own };
  const { soEnabled, ...limited } = withinLimits(figures);
  const effLev = Math.max(1, choices.leverage ?? 1);
  const limits = limitsOf(choices, facts, effLev);
  const amount = choices.amount === undefined ? firstAmount(limits) : choices.amount;
  const perBuy = isPositive(amount) ? amount : 0;

  const schedule = dcaScheduleOf(figures, chosenFilters(choices).length > 0);
  const soSizeUsd = soSizeFor(figures, perBuy);
  const takeProfit = soEnabled ? (limited.takeProfitPct ?? USUAL_TAKE_PROFIT) : limited.takeProfitPct;
  const monthly = dcaMonthlyEstimate(figures.interval, perBuy);

  const ladder: DcaLadderParams = {
    count: soEnabled ? limited.soCount : 0,
    dev: limited.priceDeviationPct && Number(limited.priceDeviationPct),
    step: limited.stepScale,
    vol: limited.volumeScale,
    base: perBuy,
    soSize: soSizeUsd,
    direction,
    devMode: limited.soDevInitialMode,
    stepMode: limited.soDevStepMode,
    atrInitMult: limited.soAtrInitialMult,
    atrStepMult: limited.soAtrStepMult,
    atr: facts.atr?.atr,
    current: facts.atr?.current,
  };
  const full = buildDcaLadder(ladder);
  // So much that every order can fill, or a month of buys.
  const usualLock = Math.max(1, Math.ceil(roundDecimal(full?.modalMax ?? Math.max(perBuy, monthly), 6)));
  const brakes = brakesOf(choices.brakes, figures, usualLock, limits.mostLock);
  const funded = buildDcaLadder({ ...ladder, cap: brakes.capLock });

  const price = facts.price || null;
  const { risk, levels } = dcaRisk({
    funded,
    price,
    direction,
    leverage: effLev,
    mmr: facts.mmr ?? undefined,
    brakes,
    takeProfit,
    stopLoss: limited.stopLossPct,
  });
  const filters = dcaFilterPlan(choices, figures.signalFilterParams, schedule.mode);
  const need = funded?.modalMax ?? 0;
  const free = facts.free ?? Number.POSITIVE_INFINITY;

  const plan = {
    use,
    exchange: choices.exchange ?? facts.exchange ?? 'bybit',
    pair: choices.pair,
    direction,
    card,
    ...chosenCard(choices, card, figures, facts.presets ?? []),
    choices,
    figures,
    amount,
    leverage: choices.leverage,
    effLev,
    takeProfit,
    stopLoss: limited.stopLossPct,
    exitMode: soEnabled ? 'tp_target' : figures.exitMode,
    exitValue: soEnabled ? takeProfit : figures.exitValue,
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
    levels,
    monthly,
    limits,
    portfolio: isLiveAndNew ? portfolioOf(facts.portfolio, brakes.capLock) : null,
    shortfall: isLiveAndNew && need > free ? { free, need, isSevere: free < (funded?.base ?? 0) } : null,
  };
  const hasCard = choices.card !== undefined || (facts.presets !== undefined && facts.exchange !== undefined);
  const hasAmount = choices.amount !== undefined || facts.minBuy !== undefined;
  return { ...plan, fault: faultOf(plan, hasCard && hasAmount) };
}

/** One that the exchange takes, with room for a change of the price. */
const firstAmount = ({ minBuy, minAmount }: DcaLimits): number => (minBuy === null ? USUAL_AMOUNT : minAmount);

/** From the first act on a form keeps the card and the exchange that it shows, once these are known. */
export const fixDca = (_: DcaChoices, { fault, use, card, exchange }: DcaPlan): Partial<DcaChoices> => ({
  // Without an id it is a bot's own, or stands in for one that is on its way.
  ...((card.id !== null || use === 'clone' || use === 'edit') && { card }),
  ...(fault !== 'loading' && { exchange }),
});
