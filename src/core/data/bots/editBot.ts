/*
 * Saves edits of grid and DCA bots that are already deployed. For both kinds, `asks` reads the bot
 * afresh from the service and hands `askBeforeSaving` the opened record, the current state and the
 * states that this form's own changes would give. `request` then notes the change under the opened
 * record and sends it, so that a later `asks` from the same form can recognise it.
 */
import type { Token } from '#core/api/callService';
import { listDcaBots, updateDcaBot } from '#core/api/dcaBots';
import { listGridBots, updateGridBot } from '#core/api/gridBots';
import { refusalText } from '#core/format/refusalText';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { mustKnow } from '#core/query/mustKnow';
import { authStore } from '#core/session/authStore';
import { toast } from '#core/stores/toastStore';
import { type DcaBot, toDcaBot } from '#engines/bots/DcaBot';
import { type GridBot, toGridBot } from '#engines/bots/GridBot';
import { translate } from '#i18n/catalogue';
import type { DcaUpdateRequest } from '#records/dcaBots';
import type { GridUpdateRequest } from '#records/gridBots';
import { askBeforeSaving } from './askBeforeSaving';
import { BOT_LISTS } from './botActs';

/** The bot as the service has it now; undefined if it is gone. */
async function readBot<Wire extends { readonly id: string }>(
  id: string,
  list: (token: Token) => Promise<{ readonly items: readonly Wire[] | undefined }>,
): Promise<Wire | undefined> {
  const bots = await mustKnow(list(authStore.getState().accessToken).then(({ items }) => items));
  return bots.find((bot) => bot.id === id);
}

interface GridEdit {
  /** As it was when its form was opened. */
  readonly bot: GridBot;
  readonly change: GridUpdateRequest;
}

/** The last change that each form has sent, by the record that it was opened with. */
const sentGrid = new WeakMap<GridBot, GridUpdateRequest>();
/**
 * Keyed by the object itself, not by its id: a newly read record of the same bot has no entry.
 */
const sentDca = new WeakMap<DcaBot, DcaUpdateRequest>();

/** Changes a grid bot's circuit breakers and, before it has started, its range. */
export const updateGridBotMutation = defineMutation({
  oneAtATime: ({ bot }: GridEdit) => bot.id,
  wantsElse: areDifferent,
  async asks({ bot, change }) {
    const wire = await readBot(bot.id, listGridBots);
    // On a first save both entries are the same change. If A was sent before and B is being saved
    // now, they are B and A, so a bot that already has A's settings can be matched with the form's
    // own work.
    const own = [change, sentGrid.get(bot) ?? change];
    // The breaker's fields are spread last because the service's record has them at its top level.
    // The time 0 serves `now` and `saved` alike, so the clock cannot make them differ. For a bot
    // that is gone, `now` is undefined and `saved` empty.
    return askBeforeSaving({
      opened: bot,
      change,
      now: wire && toGridBot(wire, 0),
      saved: wire ? own.map((settings) => toGridBot({ ...wire, ...settings, ...settings.breaker }, 0)) : [],
    });
  },
  request(token, { bot, change }) {
    // Noted before sending, so the change is remembered even if the answer is lost.
    sentGrid.set(bot, change);
    return updateGridBot(bot.id, change, token);
  },
  success: (_, { change }) => translate(change.preset ? 'gridBuilder.savedChanges' : 'gridBuilder.savedBreaker'),
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: 'gridBuilder.reauthDeploy',
  failure: (error, { bot }) =>
    refusalText(error, { exchange: bot.exchange, fallback: translate('gridBuilder.errDeployFailed') }),
});

interface DcaEdit {
  /** As it was when its form was opened. */
  readonly bot: DcaBot;
  readonly change: DcaUpdateRequest;
}

const LONG_TEXT_MS = 8_000;

export const updateDcaBotMutation = defineMutation({
  oneAtATime: ({ bot }: DcaEdit) => bot.id,
  wantsElse: areDifferent,
  async asks({ bot, change }) {
    const wire = await readBot(bot.id, listDcaBots);
    const own = [change, sentDca.get(bot) ?? change];
    // Built as for grids, except for `buy_time_utc`: a change that omits it counts as null. The
    // spread alone would keep the time that the service has stored.
    return askBeforeSaving({
      opened: bot,
      change,
      now: wire && toDcaBot(wire, 0),
      saved: wire
        ? own.map((settings) =>
            toDcaBot({ ...wire, ...settings, ...settings.breaker, buy_time_utc: settings.buy_time_utc ?? null }, 0),
          )
        : [],
    });
  },
  request(token, { bot, change }) {
    sentDca.set(bot, change);
    return updateDcaBot(bot.id, change, token);
  },
  succeeded({ leverage_applies_next_deal: isForNextDeal }) {
    if (isForNextDeal) toast.info(translate('dcaBuilder.editLevNextDeal'), { durationMs: LONG_TEXT_MS });
  },
  invalidatesAnyway: BOT_LISTS,
  waits: true,
  reauth: 'dcaBuilder.reauthDeploy',
  failure: (error, { bot }) =>
    refusalText(error, { exchange: bot.exchange, fallback: translate('dcaBuilder.deployFailed') }),
});
