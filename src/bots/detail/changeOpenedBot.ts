/*
 * Builds the question a bot's page asks before a risky change and attaches it to the mutation that
 * carries the change out. `questionOf` picks the wording by action, status, kind and direction,
 * and returns null where nothing needs asking. The facts listed in the question come from
 * `fieldsOf`, the same for all actions, so the answer is given with the exchange, leverage and
 * limits in view. The exported mutation takes over `changeOpenedBotMutation` and replaces its
 * `asks`.
 */
import { botStatusLook } from '#bots/list/botStatusLook';
import { askAboutBot } from '#core/data/bots/askAboutBot';
import { buyAmount } from '#core/data/bots/buyAmount';
import type { BotAct } from '#core/data/bots/changeBotMutation';
import { changeOpenedBotMutation } from '#core/data/bots/changeOpenedBotMutation';
import { keyMode } from '#core/data/keyMode';
import type { Question } from '#core/stores/questionStore';
import type { Bot } from '#engines/bots/Bot';
import { brakeOffFlags } from '#engines/bots/brakeOffFlags';
import { mayHold } from '#engines/bots/mayHold';
import { translate } from '#i18n/catalogue';

/**
 * Derived from `Question`, so that the fields built here follow its shape.
 */
type Field = NonNullable<Question['fields']>[number];

/** Facts for the question: exchange, leverage, capital and limits. */
function fieldsOf(bot: Bot): readonly Field[] {
  const field = (key: string, v: string, tone?: 'danger'): Field => ({ k: translate(key), v, tone });
  const shared = [
    field('confirmDanger.fieldExchange', bot.exchange),
    field('confirmDanger.fieldMode', keyMode(bot.exchange, 'bot', bot.accountSlot)),
    field('confirmDanger.fieldLeverage', `${bot.leverage || 1}×`),
  ];
  if (bot.kind === 'grid') {
    // Shown as a percentage or in dollars, whichever way the limit is set. The field is left out
    // below if the daily limit is off.
    const daily = bot.dailyLossMode === 'pct' ? `${bot.dailyLossPct}%` : `$${bot.dailyLossLimit}`;
    return [
      ...shared,
      field('botDetail.capital', `$${bot.capital}`),
      ...(brakeOffFlags(bot).dailyOff ? [] : [field('botDetail.confirm.field.maxLossDaily', daily, 'danger')]),
    ];
  }
  // Limits that aren't set are left out, except the capital lock: a lock of 0 is spelled out as no
  // cap, since that is a risk in itself.
  return [
    ...shared,
    ...(bot.direction === 'short' ? [field('botDetail.confirm.field.direction', 'SHORT', 'danger')] : []),
    field(
      'confirmDanger.fieldCapitalLock',
      bot.capitalLock > 0 ? `$${bot.capitalLock}` : translate('botDetail.config.dca.noCap'),
    ),
    ...(bot.stopLossPct ? [field('confirmDanger.fieldStopLoss', `${bot.stopLossPct}%`, 'danger')] : []),
    ...(bot.maxDdAction !== 'off' && bot.maxDdPct
      ? [field('confirmDanger.fieldMaxDd', `${bot.maxDdPct}%`, 'danger')]
      : []),
  ];
}

/**
 * Holdings up to this size count as none, so a tiny remainder of floating-point arithmetic doesn't
 * pass for a position.
 */
const FLAT = 1e-9;

function stopQuestion(bot: Bot) {
  const say = (key: string) => translate(`botDetail.confirm.${key}`);
  // Follows the consequences specific to the kind in both branches, so the effect on the position
  // is read first.
  const asNew = [say('stopSell.consequence.backToDeploy'), say('stopSell.consequence.statsReset')];
  if (bot.kind === 'grid') {
    return {
      title: say('stopClose.title'),
      confirmLabel: say('stopClose.title'),
      consequences: [say('stopClose.consequence.cancel'), say('stopClose.consequence.closeMarket'), ...asNew],
    };
  }
  // Null means that the holdings aren't known. The bot then counts as not flat, and the question
  // warns of a market order.
  const isFlat = bot.holdings !== null && bot.holdings <= FLAT;
  // A short position is closed by buying, not by selling.
  const title = say(bot.direction === 'short' ? 'stopClose.title' : 'stopSell.title');
  return {
    title,
    confirmLabel: title,
    consequences: [say(`stopSell.consequence.${isFlat ? 'flatReset' : 'sellMarket'}`), ...asNew],
  };
}

/**
 * The cases are tried in order, and an action that matches none falls through to null. The strings
 * differ for shorts because their position is opened by selling.
 */
function questionOf({ bot, act }: BotAct): Question | null {
  const say = (key: string) => translate(`botDetail.confirm.${key}`);
  const about = { pair: bot.pair, fields: fieldsOf(bot) };
  const isShort = bot.direction === 'short';
  // Resuming a bot in another status, such as a paused one, goes ahead without a question.
  if (act === 'resume' && bot.status === 'stopped') {
    return {
      ...about,
      title: say('resumeStopped.title'),
      consequences: [say(isShort ? 'resumeStopped.consequenceShort' : 'resumeStopped.consequence')],
      confirmLabel: say('resumeStopped.confirmLabel'),
    };
  }
  if (act === 'stop-close') return { ...about, ...stopQuestion(bot) };
  // The warning about an active bot is added only if its status means that it may still hold a
  // position.
  if (act === 'delete') {
    return {
      ...about,
      title: say('delete.title'),
      sub: translate('botDetail.confirm.delete.statusSub', { status: botStatusLook(bot.status).label }),
      consequences: [
        ...(mayHold(bot.status) ? [say('delete.consequence.active')] : []),
        say('delete.consequence.permanent'),
      ],
      confirmLabel: say('delete.confirmLabel'),
    };
  }
  // For a short, the `buy` action sells. `fields` must come after the spread of `about`, as it
  // replaces the shared list with one that ends in the amount. A manual buy of a long bot isn't
  // asked about.
  if (act === 'buy' && isShort && bot.kind === 'dca') {
    const amount = buyAmount(bot);
    return {
      ...about,
      title: say('sellNow.title'),
      fields: [...about.fields, { k: say('sellNow.field'), v: amount, tone: 'danger' }],
      consequences: [translate('botDetail.confirm.sellNow.consequence', { amount })],
      confirmLabel: translate('botDetail.header.buyNowShort'),
    };
  }
  return null;
}

/**
 * Changes a bot on its own page. Stopping, deleting, restarting a stopped bot and opening a short by hand ask first.
 */
export const askAndChangeBotMutation: typeof changeOpenedBotMutation = {
  ...changeOpenedBotMutation,
  asks: askAboutBot(questionOf),
};
