import type { DcaDeployRequest, DcaUpdateRequest } from '#records/dcaBots';
import type { GridDeployRequest, GridUpdateRequest } from '#records/gridBots';
import { refuse } from '#service/http';
import { type Pair, pairNamed } from '#service/prices/pairs';
import { readText } from '#service/readText';
import type { Account } from '#service/world/exchange/createAccount';
import { maxLeverage, rejected } from '#service/world/exchange/orderTerms';
import type { Bot, DcaBot, DcaSettings, GridBot, GridSettings } from './Bot';
import { checkDeploy } from './checkDeploy';
import { gridShare } from './portfolio';
import { readDca } from './readDca';
import { readCount } from './readFigure';
import { readGrid } from './readGrid';

interface BuilderOptions {
  readonly account: Account;
  /** The highest leverage that the owner allows. */
  readonly ownLeverage: () => number | null | undefined;
}

const MOST_LEVERAGE = 125;
const LONGEST_PRESET = 50;

const readLeverage = (value: unknown): number => Math.max(readCount('leverage', value, MOST_LEVERAGE), 1);

/** Makes bots of what the builders send, and changes them. */
export function createBotBuilder({ account, ownLeverage }: BuilderOptions) {
  function check(settings: GridSettings | DcaSettings): void {
    const { pair, wallet } = settings;
    readText('preset', settings.sent.preset, LONGEST_PRESET);
    checkDeploy(settings, {
      price: account.priceOf(pair).toNumber(),
      mostLeverage: maxLeverage(pair, ownLeverage()),
      equity: account.book.equityOf(wallet, account.now()).toNumber(),
      free: account.freeOf(wallet).toNumber(),
    });
  }

  const pairOf = ({ pair, exchange }: GridDeployRequest | DcaDeployRequest): Pair => pairNamed(pair, exchange);

  return {
    deployGrid(sent: GridDeployRequest): Bot {
      const pair = pairOf(sent);
      const wallet = account.walletFor(pair.exchange, 'GRID');
      const settings = {
        kind: 'grid',
        pair,
        wallet,
        leverage: readLeverage(sent.leverage),
        ...readGrid(sent, pair),
      } as const;
      check(settings);
      if (gridShare(account, wallet, settings.plan.capital).isTooMuch)
        throw rejected({
          id: 'Semua grid bot bersama melewati batas modal global.',
          en: 'All grid bots together would pass the global limit of capital.',
        });
      return account.bots.add(settings);
    },

    deployDca(sent: DcaDeployRequest): Bot {
      const pair = pairOf(sent);
      const wallet = account.walletFor(pair.exchange, 'DCA');
      const settings = { kind: 'dca', pair, wallet, leverage: readLeverage(sent.leverage), ...readDca(sent) } as const;
      check(settings);
      return account.bots.add(settings);
    },

    /** Once a grid has been activated its levels stay where they are. */
    editGrid(bot: GridBot, { breaker, ...structure }: GridUpdateRequest): void {
      const isPending = bot.status === 'pending_activation';
      if (!isPending && Object.keys(structure).length > 0)
        throw refuse(409, 'BOT_STRUCTURE_LOCKED', {
          id: 'Range, jumlah grid, dan preset terkunci setelah bot diaktifkan.',
          en: 'Range, grid count and preset are locked once the bot is activated.',
        });
      const { preset, range_low, range_high, grid_count } = { ...bot.sent, ...structure };
      const settings = readGrid({ ...bot.sent, preset, range_low, range_high, grid_count, breaker }, bot.pair);
      if (isPending) check({ ...bot, ...settings });
      account.bots.changeGrid(bot.id, isPending ? settings : { sent: settings.sent, brakes: settings.brakes });
    },

    /** Tells whether the open deal keeps the leverage that it has. */
    editDca(bot: DcaBot, { clear_buy_time, clear_stop_loss, ...wanted }: DcaUpdateRequest): boolean {
      const { pair, exchange, direction, builder_kind, buy_time_utc, stop_loss_pct } = bot.sent;
      const sent: DcaDeployRequest = {
        ...bot.sent,
        ...wanted,
        pair,
        exchange,
        direction,
        builder_kind,
        buy_time_utc: clear_buy_time ? null : (wanted.buy_time_utc ?? buy_time_utc),
        stop_loss_pct: clear_stop_loss ? null : (wanted.stop_loss_pct ?? stop_loss_pct),
      };
      const settings = { ...readDca(sent), leverage: readLeverage(sent.leverage) };
      check({ ...bot, ...settings });
      account.bots.changeDca(bot.id, settings);
      return bot.lots.length > 0 && settings.leverage !== bot.activeLeverage;
    },
  };
}
