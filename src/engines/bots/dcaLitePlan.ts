import type { TypedNumber } from '#base/TypedNumber';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { Fraction } from '#records/units';
import type { DcaLadder } from './buildDcaLadder';
import type { DcaBot } from './DcaBot';
import { type DcaLiteSettings, liteBrakes } from './dcaLiteRequests';
import { type DcaRisk, dcaRisk, type PlannedLevel } from './dcaRisk';
import { solveDcaBaseSize } from './solveDcaBaseSize';

/** What somebody has set in the lite builder. A new bot's pair and exchange are undefined until they are known. */
export interface DcaLiteChoices extends Omit<DcaLiteSettings, 'pair' | 'exchange' | 'base' | 'capital'> {
  readonly pair: string | undefined;
  readonly exchange: string | undefined;
  readonly capital: TypedNumber;
  /** Of a bot that exists. Null for a new one, which can have all that there is. */
  readonly mostCapital: number | null;
}

/** Null is what the service can't tell, undefined what it has not told yet. */
export interface DcaLiteFacts {
  /** Where a new bot begins. */
  readonly pair: string | undefined;
  readonly exchange: string | undefined;
  readonly price: number | null;
  readonly mmr: Fraction | null;
  /** The smallest margin that it can buy with. */
  readonly minBuy: number | null;
  readonly balance: number | null;
  /** What the other bots leave to it. */
  readonly free: number | null;
}

export type DcaLiteFault = 'loading' | 'noAmount' | 'belowMinimum';

export interface DcaLitePlan {
  readonly isNew: boolean;
  readonly settings: DcaLiteSettings;
  /** As its field shows it. */
  readonly capital: TypedNumber;
  /** The whole capital, laid out. */
  readonly ladder: DcaLadder | null;
  readonly price: number | null;
  readonly risk: DcaRisk;
  readonly levels: readonly PlannedLevel[];
  readonly mostCapital: number;
  readonly minBuy: number | null;
  /** So that the first buy is large enough, also after a small move of the price; null where nobody knows. */
  readonly enoughCapital: number | null;
  readonly balance: number | null;
  /** What it needs beyond what is free. */
  readonly shortfall: { readonly free: number; readonly need: number } | null;
  readonly fault: DcaLiteFault | null;
}

const LEAST_CAPITAL = 10;
const MOST_CAPITAL = 2000;
/** The exchange's minimum is a quantity: in dollars it follows the price. */
const ROOM = 1.01;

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

/** A bot is read once: what is polled meanwhile never touches the form. */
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
    enoughCapital: minBuy !== null && base > 0 ? Math.ceil(((minBuy / base) * capital * ROOM) / 10) * 10 : null,
    balance,
    shortfall: isNew && free !== null && capital > free ? { free, need: capital } : null,
    fault: fault(),
  };
}

/** From the first act on a form keeps the pair and the exchange that it shows. */
export const fixLite = (_: DcaLiteChoices, { fault, settings }: DcaLitePlan): Partial<DcaLiteChoices> =>
  fault === 'loading' ? {} : { pair: settings.pair, exchange: settings.exchange };
