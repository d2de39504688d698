/*
 * Adds a confirmation to the general bot mutation for use with grid bots. `questionOf` builds the
 * question from the bot and the wanted act, `askAboutBot` turns it into the `asks` step, and the
 * rest of the mutation is taken over unchanged.
 */
import { askAboutBot } from '#core/data/bots/askAboutBot';
import { type BotAct, changeBotMutation } from '#core/data/bots/changeBotMutation';
import { keyMode } from '#core/data/keyMode';
import type { Question } from '#core/stores/questionStore';
import { mayHold } from '#engines/bots/mayHold';
import { translate } from '#i18n/catalogue';

/**
 * Null means that there is nothing to ask, as for pausing or for a bot of another kind.
 */
function questionOf({ bot, act }: BotAct): Question | null {
  if (bot.kind !== 'grid' || (act !== 'activate' && act !== 'delete')) return null;
  const exchange = { k: translate('confirmDanger.fieldExchange'), v: bot.exchange };
  const mode = { k: translate('confirmDanger.fieldMode'), v: keyMode(bot.exchange, 'bot', bot.accountSlot) };
  const capital = { k: translate('gridList.fieldCapital'), v: `$${bot.capital}` };
  // A bot without a stored leverage is shown as 1×.
  const leverage = { k: translate('confirmDanger.fieldLeverage'), v: `${bot.leverage ?? 1}×` };
  if (act === 'activate') {
    return {
      title: translate('gridList.confirmActivateTitle'),
      pair: bot.pair,
      fields: [exchange, mode, capital, leverage],
      consequences: [translate('gridList.confirmActivateConsequence')],
      confirmLabel: translate('gridList.activateBtn'),
    };
  }
  // Only deleting gets this far. The warning for active bots is added if `mayHold` is true for the
  // status, and the one that deletion is permanent is there in both cases.
  return {
    title: translate('gridList.confirmDeleteTitle'),
    pair: bot.pair,
    sub: translate('gridList.confirmDeleteSub', { status: bot.status }),
    fields: [exchange, mode, leverage, capital],
    consequences: [
      ...(mayHold(bot.status) ? [translate('gridList.confirmDeleteConsequenceActive')] : []),
      translate('gridList.confirmDeleteConsequencePermanent'),
    ],
    confirmLabel: translate('ui.delete'),
  };
}

/** Changes a grid bot from the list. Activating and deleting ask first. */
export const changeGridBotMutation: typeof changeBotMutation = { ...changeBotMutation, asks: askAboutBot(questionOf) };
