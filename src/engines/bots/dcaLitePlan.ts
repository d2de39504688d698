import type { TypedNumber } from '#base/TypedNumber';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { Fraction } from '#records/units';
import type { DcaLadder } from './buildDcaLadder';
import type { DcaBot } from './DcaBot';
import { PRICE_ROOM } from './dcaLimits';
import { type DcaLiteSettings, liteBrakes } from './dcaLiteRequests';
import { type DcaRisk, dcaRisk, type PlannedLevel } from './dcaRisk';
import { solveDcaBaseSize } from './solveDcaBaseSize';

/** The user's choices in the lite builder. Pair and exchange of a new bot are undefined until they are known. */
export interface DcaLiteChoices extends Omit<DcaLiteSettings, 'pair' | 'exchange' | 'base' | 'capital'> {
  readonly pair: string | undefined;
  readonly exchange: string | undefined;
  readonly capital: TypedNumber;
  /** Upper limit of an existing bot's capital. Null for a new bot, which can use the whole balance. */
  readonly mostCapital: number | null;
}

/** Data from the service: null if it has none, undefined while loading. */
export interface DcaLiteFacts {
  /** Pair and exchange that a new bot starts with. */
  readonly pair: string | undefined;
  readonly exchange: string | undefined;
  readonly price: number | null;
  readonly mmr: Fraction | null;
  /** Smallest margin for a buy. */
  readonly minBuy: number | null;
  readonly balance: number | null;
  /** The part of the balance that other bots leave free. */
  readonly free: number | null;
}

export type DcaLiteFault = 'loading' | 'noAmount' | 'belowMinimum';

export interface DcaLitePlan {
  readonly isNew: boolean;
  readonly settings: DcaLiteSettings;
  /** Capital as its field shows it. */
  readonly capital: TypedNumber;
  /** The ladder that uses the whole capital. */
  readonly ladder: DcaLadder | null;
  readonly price: number | null;
  readonly risk: DcaRisk;
  readonly levels: readonly PlannedLevel[];
  readonly mostCapital: number;
  readonly minBuy: number | null;
  /** Whether it may buy at a higher price than now. A single long deal never does. */
  readonly mayBuyHigher: boolean;
  /** Capital that makes the first buy large enough, if possible with room for a higher price. Null if unknown. */
  readonly enoughCapital: number | null;
  readonly balance: number | null;
  /** Set if the capital is more than what is free. */
  readonly shortfall: { readonly free: number; readonly need: number } | null;
  readonly fault: DcaLiteFault | null;
}

const LEAST_CAPITAL = 10;
const MOST_CAPITAL = 2000;

export const NEW_LITE: DcaLiteChoices = {
  mostCapital: null,
  pair: undefined,
  exchange: undefined,
  direction: 'long',
  capital: 100,
  soCount: 5,
  volumeScale: 1.4,
  takeProfitPct: 6,
  stopLossPct: 0,
  deviationPct: 3,
  stepScale: 1,
  leverage: 1,
  cycles: false,
  reenters: false,
  intervalMinutes: 60,
};

/** Settings of a bot for the form. They are read once, so polls don't change the form. */
export const liteChoicesOf = (bot: DcaBot): DcaLiteChoices => ({
  mostCapital: Math.max(MOST_CAPITAL, bot.capitalLock),
  pair: bot.pair,
  exchange: bot.exchange || MAIN_EXCHANGE,
  direction: bot.direction === 'short' ? 'short' : 'long',
  capital: bot.capitalLock,
  soCount: bot.soCount ?? NEW_LITE.soCount,
  volumeScale: bot.volumeScale ?? NEW_LITE.volumeScale,
  takeProfitPct: bot.takeProfitPct ?? NEW_LITE.takeProfitPct,
  stopLossPct: bot.stopLossPct ?? NEW_LITE.stopLossPct,
  deviationPct: bot.priceDeviationPct ?? NEW_LITE.deviationPct,
  stepScale: bot.stepScale ?? NEW_LITE.stepScale,
  leverage: bot.leverage ?? NEW_LITE.leverage,
  cycles: bot.scheduleMode !== 'manual',
  reenters: (bot.intervalMinutes ?? 0) > 0,
  intervalMinutes: bot.intervalMinutes || NEW_LITE.intervalMinutes,
});

const allThereIs = (balance: number | null): number =>
  balance === null ? MOST_CAPITAL : Math.max(LEAST_CAPITAL, Math.floor(balance));

export function dcaLitePlan(choices: DcaLiteChoices, facts: DcaLiteFacts): DcaLitePlan {
  const { capital: typed, mostCapital: most, ...chosen } = choices;
  const { minBuy, balance, free } = facts;
  const isNew = most === null;
  const mostCapital = most ?? allThereIs(balance);
  const capital = typeof typed === 'number' ? Math.min(typed, mostCapital) : 0;
  const leverage = Math.max(1, chosen.leverage);
  const { direction, soCount, deviationPct, stepScale, volumeScale, takeProfitPct, stopLossPct } = chosen;
  const sized = solveDcaBaseSize({
    investment: capital,
    count: soCount,
    dev: Number(deviationPct),
    step: stepScale,
    vol: volumeScale,
    direction,
  });
  const ladder = sized?.ladder ?? null;
  const price = facts.price || null;
  const base = sized?.base ?? 0;
  const { risk, levels } = dcaRisk({
    perBuy: base,
    keepsBuying: false,
    funded: ladder,
    price,
    direction,
    leverage,
    mmr: facts.mmr ?? undefined,
    brakes: liteBrakes(capital),
    takeProfit: takeProfitPct,
    stopLoss: stopLossPct,
  });

  const pair = chosen.pair ?? facts.pair;
  const exchange = chosen.exchange ?? facts.exchange;
  function fault(): DcaLiteFault | null {
    if (pair === undefined || exchange === undefined) return 'loading';
    if (base === 0) return 'noAmount';
    return minBuy !== null && base < minBuy ? 'belowMinimum' : null;
  }
  const least = minBuy !== null && base > 0 ? (minBuy / base) * capital : null;
  const mayBuyHigher = chosen.cycles || direction === 'short';
  const room = mayBuyHigher ? PRICE_ROOM : 1.01;
  return {
    isNew,
    settings: { ...chosen, pair: pair ?? '', exchange: exchange ?? '', capital, leverage, base },
    capital: typeof typed === 'number' ? capital : typed,
    ladder,
    price,
    risk,
    levels,
    mostCapital,
    minBuy,
    mayBuyHigher,
    enoughCapital: least && Math.max(Math.ceil(least), Math.min(Math.ceil((least * room) / 10) * 10, mostCapital)),
    balance,
    shortfall: isNew && free !== null && capital > free ? { free, need: capital } : null,
    fault: fault(),
  };
}

/** After the first change, a form keeps the pair and the exchange that it shows. */
export const fixLite = (_: DcaLiteChoices, { fault, settings }: DcaLitePlan): Partial<DcaLiteChoices> =>
  fault === 'loading' ? {} : { pair: settings.pair, exchange: settings.exchange };
