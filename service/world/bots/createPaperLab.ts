/*
 * Manages DCA bots that trade with imagined money: it deploys them, switches them between running,
 * paused and stopped, and reports on them. The desk holds the bots and their books, and records
 * are built from it anew on each request. Only the deleted bots are kept here, in memory, as
 * finished history items.
 */
import type { DcaDeployRequest, PaperDcaBot, PaperHistoryItem } from '#records/dcaBots';
import type { Prices } from '#service/prices/createPrices';
import { exchangeNamed } from '#service/prices/exchanges';
import { maxLeverage } from '#service/world/exchange/orderTerms';
import type { DcaBot } from './Bot';
import { botOfKind } from './botOfKind';
import { checkDeploy } from './checkDeploy';
import { checkStarted, isOn } from './createBotCare';
import type { createPaperBots } from './createPaperBots';
import { type PaperResult, paperHistoryItem, paperRecord } from './paperRecord';
import { readDca } from './readDca';
import { readWanted } from './readFigure';

type PaperBots = ReturnType<typeof createPaperBots>;

/** The DCA bots that a user tries out without real money, and those that they have deleted. */
export function createPaperLab(desk: PaperBots, prices: Prices) {
  let deleted: readonly PaperHistoryItem[] = [];

  const bots = (): DcaBot[] => desk.all().filter((bot) => bot.kind === 'dca');

  // Reads the current record on each call, so a lookup after a change sees what the change left.
  const known = (id: string): DcaBot => botOfKind(desk.get(id), 'dca');

  const resultOf = (bot: DcaBot): PaperResult => ({
    startEquity: desk.startEquity(bot),
    openResult: desk.openResult(bot),
    costs: desk.costs(bot),
  });

  return {
    list: (): PaperDcaBot[] => bots().map((bot) => paperRecord(bot, resultOf(bot))),

    /** All bots, deleted ones included, newest first. */
    history: (): PaperHistoryItem[] =>
      [...bots().map((bot) => paperHistoryItem(bot, resultOf(bot), null)), ...deleted].sort((a, b) =>
        b.created_at.localeCompare(a.created_at),
      ),

    /** Deploys a bot and starts it at once, because no real money is at stake. */
    deploy(sent: DcaDeployRequest): DcaBot {
      const equity = readWanted('paper_start_equity', sent.paper_start_equity);
      const { id: exchange } = exchangeNamed(sent.exchange);
      const settings = readDca(sent, { exchange, slot: 'manual', openedAt: desk.now() });
      const { pair } = settings;
      const price = prices.priceOf(pair, desk.now());
      // The new wallet has nothing bound yet, so its whole equity is free. The check comes before
      // a wallet is opened and a bot is added.
      checkDeploy(settings, { price, mostLeverage: maxLeverage(pair), equity, free: equity });
      const { id } = desk.add({ ...settings, wallet: desk.walletOf(exchange, equity) });
      desk.start(id);
      // Looked up again because the bot was started after it had been added.
      return known(id);
    },

    pause(id: string): void {
      if (isOn(known(id))) desk.rest(id, 'paused');
    },
    resume(id: string): void {
      // A bot that runs already isn't started a second time.
      if (known(id).status === 'running') return;
      desk.start(id);
      checkStarted(known(id));
    },
    stop(id: string): void {
      if (known(id).status !== 'stopped') desk.rest(id, 'stopped');
    },
    remove(id: string): void {
      const bot = known(id);
      // The history item needs the bot's results from the desk, so it is built before the bot is
      // removed there.
      deleted = [paperHistoryItem(bot, resultOf(bot), desk.now()), ...deleted];
      desk.remove(id);
    },
  };
}
