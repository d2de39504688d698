/*
 * Adapts the general bot mutation for the DCA list. Before the change, questionOf builds the
 * confirmation for the chosen act, with the exchange, key mode and leverage and, where an order is
 * planned, its amount. After the change, the general success handling runs first, and a warning
 * follows if a requested buy was not carried out.
 */
import { botStatusLook } from '#bots/list/botStatusLook';
import { askAboutBot } from '#core/data/bots/askAboutBot';
import { buyAmount } from '#core/data/bots/buyAmount';
import { type BotAct, changeBotMutation } from '#core/data/bots/changeBotMutation';
import { forDirection } from '#core/data/bots/forDirection';
import { keyMode } from '#core/data/keyMode';
import type { Question } from '#core/stores/questionStore';
import { toast } from '#core/stores/toastStore';
import { dcaScheduleLabel } from '#engines/bots/dcaScheduleLabel';
import { mayHold } from '#engines/bots/mayHold';
import { translate } from '#i18n/catalogue';

/**
 * Null means that there is no question to ask: for bots of another kind, and for pausing and
 * resuming.
 */
function questionOf({ bot, act }: BotAct): Question | null {
  if (bot.kind !== 'dca' || act === 'pause' || act === 'resume') return null;
  const isShort = bot.direction === 'short';
  // The key passes through forDirection, so the wording can differ between long and short bots.
  const say = (key: string) => translate(forDirection(`dcaList.confirm.${key}`, bot));
  const exchange = { k: translate('confirmDanger.fieldExchange'), v: bot.exchange };
  const mode = { k: translate('confirmDanger.fieldMode'), v: keyMode(bot.exchange, 'bot', bot.accountSlot) };
  const leverage = { k: translate('confirmDanger.fieldLeverage'), v: `${bot.leverage ?? 1}×` };
  const amount = buyAmount(bot);
  // For a short bot the order is a sale, so it takes the label key given in "sells" and the danger
  // tone. A long bot ignores that key and uses the common label for buys, without a tone.
  const buys = (sells: string, v: string): NonNullable<Question['fields']>[number] =>
    isShort ? { k: translate(sells), v, tone: 'danger' } : { k: translate('confirmDanger.fieldBuy'), v };

  if (act === 'buy') {
    return {
      title: say('buyNow.title'),
      pair: bot.pair,
      fields: [exchange, mode, buys('dcaList.confirm.sellNow.field', amount), leverage],
      consequences: [say('buyNow.warnFilter')],
      confirmLabel: say('buyNow.label'),
    };
  }
  // Activation shows amount and schedule together, since it starts a repeated order. If the first
  // buy is instant, a second consequence warns of it.
  if (act === 'activate') {
    const planned = `${amount} / ${dcaScheduleLabel(bot)}`;
    return {
      title: translate('dcaList.confirm.activate.title'),
      pair: bot.pair,
      fields: [exchange, mode, buys('confirmDanger.fieldSellShort', planned), leverage],
      consequences: [
        say('consequence.activate'),
        ...(bot.firstBuyMode === 'instant' ? [translate(forDirection('dcaBuilder.firstBuyInstantWarn', bot))] : []),
      ],
      confirmLabel: translate('dcaList.confirm.activate.label'),
    };
  }
  // Every act not handled above ends here and gets the question for deleting. A new act needs its
  // own branch before this point.
  return {
    title: translate('dcaList.confirm.delete.title'),
    pair: bot.pair,
    sub: translate('dcaList.confirm.delete.statusSub', { status: botStatusLook(bot.status).label }),
    fields: [exchange, mode, leverage],
    consequences: [
      // Deleting a bot closes its position.
      ...(mayHold(bot.status) ? [translate('botDetail.confirm.delete.consequence.active')] : []),
      translate('dcaList.confirm.consequence.delete'),
    ],
    confirmLabel: translate('ui.delete'),
  };
}

/** Changes a DCA bot from the list. Every action that buys, sells or deletes asks first. */
export const changeDcaBotMutation: typeof changeBotMutation = {
  ...changeBotMutation,
  asks: askAboutBot(questionOf),
  // Replaces the handler copied by the spread above, so it has to call the original itself, or the
  // general handling of a success would be lost.
  succeeded(answer, args) {
    changeBotMutation.succeeded?.(answer, args);
    // A buy request can succeed without a buy, which the answer reports in "executed".
    if (args.act === 'buy' && !answer.executed)
      toast.warning(translate(forDirection('dcaList.buyNow.skipped', args.bot)));
  },
};
