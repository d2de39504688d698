import { roundDecimal } from '#base/roundDecimal';
import type { PortfolioCheck } from '#records/bots';
import type { GridAggregateCapital } from '#records/gridBots';
import { toDecimalText } from '#records/units';
import { exchangeNamed } from '#service/prices/exchanges';
import type { Account } from '#service/world/exchange/createAccount';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { Bot } from './Bot';
import { mostMargin } from './createBotRunner';
import { marginIn } from './guards';

/**
 * Highest share of a wallet's equity that all its grids together may have. DCA bots share their margin and need no such
 * limit.
 */
const GRID_SHARE = 0.8;

const isLive = ({ status }: Bot) => status !== 'stopped' && status !== 'terminated';

function portfolioOf(account: Account, wallet: Wallet, kind: Bot['kind']) {
  const bots = account.bots.all().filter((bot) => bot.kind === kind && bot.wallet === wallet && isLive(bot));
  const sum = (amountOf: (bot: Bot) => number) => bots.reduce((total, bot) => total + amountOf(bot), 0);
  return { equity: account.book.equityOf(wallet, account.now()).toNumber(), sum };
}

/** Wallet in which new bots trade on an exchange; undefined without a key. */
export const botWalletOn = (account: Account, exchange: string): Wallet | undefined =>
  account.walletOn(exchangeNamed(exchange).id, 'GRID');

/** Capital of a grid, without the levels that it may add to follow the price. The builder announces the same sum. */
const allocatedTo = (bot: Bot) => (bot.kind === 'grid' ? bot.plan.capital : 0);

/** Margin that a DCA bot reserves: none until its deal begins. */
const committedTo = (bot: Bot) => (bot.lots.length > 0 ? mostMargin(bot) : 0);

/** Capital of all grids in a wallet as a share of its equity, with `more` added. */
export function gridShare(
  account: Account,
  wallet: Wallet,
  more = 0,
): { readonly ratio: number; readonly isTooMuch: boolean } {
  const { equity, sum } = portfolioOf(account, wallet, 'grid');
  const ratio = equity > 0 ? (sum(allocatedTo) + more) / equity : 0;
  return { ratio, isTooMuch: ratio > GRID_SHARE };
}

export function gridCapital(account: Account, exchange: string): GridAggregateCapital {
  const wallet = botWalletOn(account, exchange);
  if (!wallet) return { supported: false, ratio: 0, cap_fraction: null };
  return { supported: true, ratio: roundDecimal(gridShare(account, wallet).ratio, 4), cap_fraction: GRID_SHARE };
}

export function gridPortfolio(account: Account, exchange: string): PortfolioCheck {
  const wallet = botWalletOn(account, exchange);
  if (!wallet) return { supported: false };
  const { equity, sum } = portfolioOf(account, wallet, 'grid');
  return {
    supported: true,
    equity_usd: toDecimalText(equity, 2),
    allocated_active_usd: toDecimalText(sum(allocatedTo), 2),
    cap_fraction: toDecimalText(GRID_SHARE),
    max_allowed_usd: toDecimalText(equity * GRID_SHARE, 2),
  };
}

export function dcaPortfolio(account: Account, exchange: string): PortfolioCheck {
  const wallet = botWalletOn(account, exchange);
  if (!wallet) return { supported: false };
  const { equity, sum } = portfolioOf(account, wallet, 'dca');
  return {
    supported: true,
    equity_usd: equity,
    committed_active_usd: roundDecimal(sum(committedTo), 2),
    spent_active_usd: roundDecimal(sum(marginIn), 2),
    cap_fraction: 0,
  };
}
