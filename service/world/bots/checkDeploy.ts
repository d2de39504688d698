import { gridSizing } from '#engines/bots/gridSizing';
import { LEAST_VALUE, rejected } from '#service/world/exchange/orderTerms';
import type { Bot, DcaSettings, GridSettings } from './Bot';
import { mostMargin } from './createBotRunner';
import { cellsOf } from './gridCells';
import { leastMargin, leastOrder } from './leastOrder';
import { newBot } from './newBot';

/** Price and money against which a new bot is checked. */
interface Backing {
  readonly price: number;
  readonly mostLeverage: number;
  /** Equity of its wallet, and the part of it that is free. */
  readonly equity: number;
  readonly free: number;
}

const TOO_SMALL = {
  id: `Order terkecil bot ini di bawah minimum exchange: ${LEAST_VALUE} USDT, atau satu langkah jumlah.`,
  en: `The bot's smallest order is below the exchange's minimum: ${LEAST_VALUE} USDT, or one step of quantity.`,
};
const TOO_POOR = {
  id: 'Saldo tidak cukup untuk modal bot ini.',
  en: 'The balance does not cover the capital of this bot.',
};

function isTooSmall(bot: Bot, price: number): boolean {
  const { pair, leverage } = bot;
  if (bot.kind === 'dca') return bot.plan.amount < leastMargin(pair, price, leverage);
  const { count } = bot.plan;
  const levels = cellsOf(bot).filter(({ level }) => level >= 0 && level < count);
  return levels.length < count || gridSizing({ ...bot.plan, leverage, least: leastOrder(pair) }, count).isBelowLeast;
}

/** Refuses a bot whose orders would be too small for the exchange at this price. */
export function checkOrders(settings: GridSettings | DcaSettings, price: number): void {
  if (isTooSmall(newBot(settings, '', 0), price)) throw rejected(TOO_SMALL);
}

/** Refuses a leverage above the highest that the owner and the exchange allow. */
export function checkLeverage(leverage: number, most: number): void {
  if (leverage > most)
    throw rejected({
      id: `Leverage di atas ${most}×, batas tertinggi menurut pengaturanmu dan exchange.`,
      en: `The leverage is above ${most}×, the highest that your settings and the exchange allow.`,
    });
}

/**
 * Refuses a bot that could never trade. A grid needs its capital for itself. DCA bots share the balance, and wait for
 * each other.
 */
export function checkDeploy(
  settings: GridSettings | DcaSettings,
  { price, mostLeverage, equity, free }: Backing,
): void {
  checkLeverage(settings.leverage, mostLeverage);
  checkOrders(settings, price);
  if (mostMargin(newBot(settings, '', 0)) > (settings.kind === 'grid' ? free : equity)) throw rejected(TOO_POOR);
}
