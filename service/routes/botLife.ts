/*
 * Carries out the actions that grids and DCA bots have in common, for the kind given once to
 * botLife. Each action first finds the bot of the caller and then lets botCare change its state,
 * or uses the desk to remove it or read its log. The routes of both kinds can therefore share one
 * set of handlers.
 */
import type { BotEvent } from '#records/bots';
import type { Caller, Say } from '#service/http';
import type { Words } from '#service/words';
import type { Bot } from '#service/world/bots/Bot';
import { botEvent } from '#service/world/bots/botEvents';
import type { World } from '#service/world/createWorld';
import { readLimit } from './queryValues';

interface BotCall {
  readonly caller: Caller;
  readonly path: { readonly id: string };
  readonly say: Say;
}

/**
 * Bound for the number of events in one answer.
 */
const MOST_EVENTS = 5000;

/** Actions on a bot, which are the same for grids and DCA bots. */
export function botLife(world: World, kind: Bot['kind']) {
  // The kind goes into the lookup together with the id, since the handlers themselves never
  // compare the kind of a bot.
  function meant({ caller, path }: BotCall) {
    const { botCare, account } = world.of(caller.id);
    return { botCare, desk: account.bots, bot: botCare.known(kind, path.id) };
  }
  // A refusal to place the first orders is part of a normal answer and not an error. Without one,
  // seed_error is null.
  const seeded = (refused: Words | null, { say }: BotCall) => ({ seed_error: refused && say(refused) });

  return {
    activate(call: BotCall) {
      const { botCare, bot } = meant(call);
      return seeded(botCare.activate(bot), call);
    },
    resume(call: BotCall) {
      const { botCare, bot } = meant(call);
      return seeded(botCare.resume(bot), call);
    },
    pause(call: BotCall) {
      const { botCare, bot } = meant(call);
      return { status: botCare.rest(bot, 'paused').status };
    },
    stop(call: BotCall) {
      const { botCare, bot } = meant(call);
      return { status: botCare.rest(bot, 'stopped').status };
    },
    stopAndClose(call: BotCall) {
      const { botCare, bot } = meant(call);
      // Unlike a plain stop this resets the bot, so the status in the answer is whatever the reset
      // leaves.
      return { status: botCare.reset(bot).status };
    },
    remove(call: BotCall) {
      const { desk, bot } = meant(call);
      desk.remove(bot.id);
      return { id: bot.id };
    },

    /** Newest first. */
    events(call: BotCall & { readonly query: { readonly events?: string; readonly limit?: string } }) {
      const { desk, bot } = meant(call);
      const limit = readLimit(call.query.limit, MOST_EVENTS);
      // Without this filter, types is undefined and events of each type pass.
      const types = call.query.events?.split(',');
      const events: BotEvent[] = [];
      const log = desk.log(bot.id);
      // Reads from the end and stops once enough events were found. The limit counts events that
      // pass the filter, not log entries: with a limit of 2, a log of exit, buy, exit filtered by
      // exits gives both exits.
      for (let i = log.length - 1; i >= 0 && events.length < limit; i--) {
        const entry = log[i];
        const event = entry && botEvent(entry, bot, call.say);
        if (event && (!types || types.includes(event.event_type))) events.push(event);
      }
      return { items: events };
    },
  };
}
