/*
 * Adapts the shared bot mutation to a page that shows one bot. The spread keeps its lock for each
 * bot, its request and its invalidation, while the sign-in, failure and outcome texts are
 * replaced. On success the shared handler runs first, and a text for the act follows only if the
 * answer has no `seed_error`.
 */
import { refusalText } from '#core/format/refusalText';
import { toast } from '#core/stores/toastStore';
import { translate } from '#i18n/catalogue';
import type { ActAnswer } from './botActs';
import { type BotAct, changeBotMutation } from './changeBotMutation';
import { forDirection } from './forDirection';

function reauthFor({ bot, act }: BotAct): string {
  if (act === 'buy') return bot.direction === 'short' ? 'botDetail.reauth.manualSell' : 'botDetail.reauth.manualBuy';
  return act === 'delete' ? 'botDetail.reauth.deleteBot' : 'botDetail.reauth.lifecycle';
}

/**
 * Returns finished text, unlike `reauthFor`, which returns a key: `refusalText` takes its fallback
 * already translated.
 */
function failureFor({ bot, act }: BotAct): string {
  if (act === 'buy') return translate(forDirection('botDetail.toast.manualBuy.error', bot));
  if (act === 'delete') return translate('botDetail.toast.delete.error');
  return translate('botDetail.toast.lifecycle.error', { action: act });
}

/**
 * Expects neither a purchase nor a deletion, which `reportOutcome` handles before. Both `activate`
 * and `resume` end at the resume text.
 */
function successFor({ status }: ActAnswer, { act }: BotAct): string {
  if (act === 'pause') return 'botDetail.toast.lifecycle.pause';
  if (act !== 'stop-close') return 'botDetail.toast.lifecycle.resume';
  const isAsNew = status === 'pending_activation';
  return isAsNew ? 'botDetail.toast.lifecycle.stopCloseReset' : 'botDetail.toast.lifecycle.stopClose';
}

function reportOutcome(answer: ActAnswer, args: BotAct): void {
  // The shared `succeeded` has already shown the toast for a deletion.
  if (args.act === 'delete') return;
  if (args.act !== 'buy') toast.success(translate(successFor(answer, args)));
  else if (answer.executed) toast.success(translate(forDirection('botDetail.toast.manualBuy.success', args.bot)));
  else toast.error(translate(forDirection('botDetail.toast.manualBuy.skipped', args.bot)));
}

/** `changeBotMutation` for the page of a single bot, which reports outcomes in texts of its own. */
export const changeOpenedBotMutation: typeof changeBotMutation = {
  ...changeBotMutation,
  succeeded(answer, args) {
    changeBotMutation.succeeded?.(answer, args);
    // `warnOfSeed` has already reported why the bot is not trading.
    if (!answer.seed_error) reportOutcome(answer, args);
  },
  reauth: (args) => translate(reauthFor(args)),
  failure: (error, args) => refusalText(error, { exchange: args.bot.exchange, fallback: failureFor(args) }),
};
