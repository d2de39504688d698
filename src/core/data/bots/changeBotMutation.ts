import { triggerDcaManualBuy } from '#core/api/dcaBots';
import { refusalText } from '#core/format/refusalText';
import { defineMutation } from '#core/query/defineMutation';
import { toast } from '#core/stores/toastStore';
import type { Bot } from '#engines/bots/Bot';
import type { DcaBot } from '#engines/bots/DcaBot';
import { translate } from '#i18n/catalogue';
import { type Act, BOT_LISTS, isOtherAct, SENDS, warnOfSeed } from './botActs';
import { forDirection } from './forDirection';

export type BotAct =
  | { readonly bot: Bot; readonly act: Act }
  /** Buys at market, without waiting for schedule or filters. */
  | { readonly bot: DcaBot; readonly act: 'buy' };

/** Texts for the lists of bots. */
function textsFor({ bot, act }: BotAct) {
  const isStart = act === 'activate';
  if (bot.kind === 'grid') {
    return {
      reauth: isStart ? 'gridList.reauthActivateBot' : 'gridList.reauthManageBot',
      failure: isStart ? 'gridList.errActivateFailed' : 'gridList.errActionFailed',
    };
  }
  const failure = isStart ? 'dcaList.error.activate' : 'dcaList.error.action';
  return {
    reauth: isStart ? 'dcaList.reauth.activateBot' : 'dcaList.reauth.manageBot',
    failure: act === 'buy' ? forDirection('dcaList.buyNow.error', bot) : failure,
  };
}

/**
 * Any act on a grid or DCA bot, one at a time for each bot. Lists use a copy that asks first. They show the bots of
 * `useBusyBots` as busy: a list of grids as a whole, a DCA bot alone.
 */
export const changeBotMutation = defineMutation({
  oneAtATime: ({ bot }: BotAct) => bot.id,
  wantsElse: (first, second, isDoubleClick) => isOtherAct(first.act, second.act, isDoubleClick),
  request: (token, { bot, act }) =>
    act === 'buy' ? triggerDcaManualBuy(bot.id, token) : SENDS[bot.kind][act](bot.id, token),
  succeeded(answer, args) {
    warnOfSeed(answer);
    if (args.act === 'delete') toast.success(translate('botDetail.toast.delete.success'));
  },
  // If the service refuses, the bot has probably changed meanwhile.
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: (args) => translate(textsFor(args).reauth),
  failure: (error, args) =>
    refusalText(error, { exchange: args.bot.exchange, fallback: translate(textsFor(args).failure) }),
});
