/*
 * Turns requests of the builders into settings, checks them against price, leverage and money, and
 * only then adds or changes the bot in the account. A refusal is thrown before the account is
 * touched, so a refused request leaves no trace there. Edits start from the request that the bot
 * was made with, lay the new values over it and read the whole again.
 */
import type { DcaDeployRequest, DcaUpdateRequest } from '#records/dcaBots';
import type { GridDeployRequest, GridUpdateRequest } from '#records/gridBots';
import { refuse } from '#service/http';
import { exchangeNamed } from '#service/prices/exchanges';
import type { Account } from '#service/world/exchange/createAccount';
import { maxLeverage, rejected } from '#service/world/exchange/orderTerms';
import type { Bot, DcaBot, DcaSettings, GridBot, GridSettings } from './Bot';
import { checkDeploy } from './checkDeploy';
import { mostMargin } from './createBotRunner';
import { newBot } from './newBot';
import { gridShare } from './portfolio';
import { readDca } from './readDca';
import { readGrid } from './readGrid';

interface BuilderOptions {
  readonly account: Account;
  /** Highest leverage that the owner allows. */
  readonly ownLeverage: () => number | null | undefined;
}

/** Creates and changes bots as the builders want it. */
export function createBotBuilder({ account, ownLeverage }: BuilderOptions) {
  /** Refuses settings that can't be traded. An edited bot may keep the leverage and the capital that it has. */
  function check(settings: GridSettings | DcaSettings, edited?: DcaBot): void {
    const { leverage, pair, wallet } = settings;
    // With an unchanged leverage the limit is that leverage itself: a bot at 10x can be edited
    // after its owner has lowered the limit to 5x, but a change to 8x is refused. Likewise, equity
    // counts as at least the margin that the bot's present settings can need, so a loss doesn't
    // block an edit that asks for no more.
    checkDeploy(settings, {
      price: account.priceOf(pair).toNumber(),
      mostLeverage: leverage === edited?.leverage ? leverage : maxLeverage(pair, ownLeverage()),
      equity: Math.max(
        account.book.equityOf(wallet, account.now()).toNumber(),
        edited ? mostMargin(newBot(edited, '', 0)) : 0,
      ),
      free: account.freeOf(wallet).toNumber(),
    });
  }

  return {
    deployGrid(sent: GridDeployRequest): Bot {
      const grid = readGrid(sent, account.walletFor(exchangeNamed(sent.exchange).id, 'GRID'));
      check(grid);
      if (gridShare(account, grid.wallet, grid.plan.capital).isTooMuch)
        throw rejected({
          id: 'Semua grid bot bersama melewati batas modal global.',
          en: 'All grid bots together would pass the global limit of capital.',
        });
      return account.bots.add(grid);
    },

    deployDca(sent: DcaDeployRequest): Bot {
      const bot = readDca(sent, account.walletFor(exchangeNamed(sent.exchange).id, 'DCA'));
      check(bot);
      return account.bots.add(bot);
    },

    /** Changes a grid. After its activation the levels are fixed. */
    editGrid(bot: GridBot, { breaker, ...structure }: GridUpdateRequest): void {
      const isPending = bot.status === 'pending_activation';
      // A request with nothing but `breaker` leaves `structure` empty and passes for an active
      // grid too.
      if (!isPending && Object.keys(structure).length > 0)
        throw refuse(409, 'BOT_STRUCTURE_LOCKED', {
          id: 'Range, jumlah grid, dan preset terkunci setelah bot diaktifkan.',
          en: 'Range, grid count and preset are locked once the bot is activated.',
        });
      const { preset, range_low, range_high, grid_count } = { ...bot.sent, ...structure };
      const grid = readGrid({ ...bot.sent, preset, range_low, range_high, grid_count, breaker }, bot.wallet);
      if (isPending) check(grid);
      const { plan, brakes, sent } = grid;
      // For an active grid the new plan is dropped: spreading `false` adds nothing, so only brakes
      // and sent settings change.
      account.bots.changeGrid(bot.id, { brakes, sent, ...(isPending && { plan }) });
    },

    /** Changes a DCA bot. Returns whether its open deal keeps another leverage than the new one. */
    editDca(bot: DcaBot, { clear_buy_time, clear_stop_loss, ...wanted }: DcaUpdateRequest): boolean {
      const { pair, exchange, direction, builder_kind, buy_time_utc, stop_loss_pct } = bot.sent;
      // Order matters: the fixed fields come after `wanted` and override it. A clear flag wins
      // over a new value, and a missing value keeps the old one.
      const changed = readDca(
        {
          ...bot.sent,
          ...wanted,
          // These can't change after the deployment.
          ...{ pair, exchange, direction, builder_kind },
          buy_time_utc: clear_buy_time ? null : (wanted.buy_time_utc ?? buy_time_utc),
          stop_loss_pct: clear_stop_loss ? null : (wanted.stop_loss_pct ?? stop_loss_pct),
        },
        bot.wallet,
      );
      check(changed, bot);
      const { plan, brakes, sent, leverage } = changed;
      account.bots.changeDca(bot.id, { plan, brakes, sent, leverage });
      // An open deal keeps the leverage it began with: with lots held at 5x, an edit to 3x returns
      // true.
      return bot.lots.length > 0 && leverage !== bot.activeLeverage;
    },
  };
}
