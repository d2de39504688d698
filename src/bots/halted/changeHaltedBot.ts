/*
 * Builds the question a user answers before a halted bot trades again. The mutation takes over
 * everything from the shared restart mutation and sets its own `asks`, which looks up the bot's
 * account slot in the bot lists, gets the money figures as text from `haltedFigures` and names the
 * cause of the halt. `kind` decides which list is read and how the capital is labelled, while
 * `next_action` decides between the wording for activating and for resuming.
 */
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { restartHaltedBotMutation } from '#core/data/bots/restartHaltedBotMutation';
import { keyMode } from '#core/data/keyMode';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { HALT_REASON_KEYS } from '#core/format/haltReasons';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import type { BotCommon } from '#engines/bots/BotCommon';
import { translate } from '#i18n/catalogue';
import type { HaltedStrategy } from '#records/botControl';
import { haltedFigures } from './haltedFigures';

/** Text for what has stopped the bot. */
export const haltReason = ({ trigger }: HaltedStrategy): string =>
  translate(HALT_REASON_KEYS.get(trigger) ?? 'botRem.sebab.lain');

/** Lets a bot trade again. The question before names its loss. */
export const startHaltedBotMutation: typeof restartHaltedBotMutation = {
  ...restartHaltedBotMutation,
  // Stands after the spread, so it wins over an `asks` that the shared mutation may bring along.
  async asks(bot) {
    const { bot_id, kind, pair, exchange, leverage, next_action } = bot;
    // `ensureQueryData` answers from the cache if it can and fetches otherwise, so the question
    // may have to wait for the service.
    const list = await lookUp<{ readonly items: readonly BotCommon[] }>(
      kind === 'grid' ? queryClient.ensureQueryData(gridBotsQuery()) : queryClient.ensureQueryData(dcaBotsQuery()),
    );
    // Without a list, or with the bot missing from it, `slot` is undefined and the question is
    // still asked.
    const slot = list?.items.find(({ id }) => id === bot_id)?.accountSlot;
    const { loss, realized, capital } = haltedFigures(bot);
    // Only null becomes the text for a missing figure. A leverage of 0 is not null, so it is shown
    // as "1×".
    const known = (text: string | null) => text ?? translate('botRem.tidakTercatat');
    const isNew = next_action === 'activate';
    return {
      title: translate(isNew ? 'botRem.confirm.activateTitle' : 'botRem.confirm.resumeTitle'),
      pair: pair ?? undefined,
      sub: translate('botRem.confirm.sub', { sebab: haltReason(bot) }),
      fields: [
        { k: translate('confirmDanger.fieldExchange'), v: exchangeDisplayName(exchange) },
        { k: translate('confirmDanger.fieldMode'), v: keyMode(exchange, 'bot', slot) },
        { k: translate('botRem.field.kind'), v: kind === 'grid' ? 'Grid' : 'DCA' },
        { k: translate(kind === 'grid' ? 'botRem.field.modal' : 'botRem.field.perBeli'), v: known(capital) },
        { k: translate('confirmDanger.fieldLeverage'), v: known(leverage === null ? null : `${leverage || 1}×`) },
        { k: translate('botRem.field.dd'), v: known(loss) },
        { k: translate('botRem.field.realized'), v: known(realized) },
      ],
      consequences: [translate('botRem.confirm.consequenceOrder'), translate('botRem.confirm.consequenceRem')],
      confirmLabel: translate(isNew ? 'botRem.btnAktifkan' : 'botRem.btnLanjutkan'),
    };
  },
};
