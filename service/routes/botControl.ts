/*
 * Controls a user's automatic trading as a whole and sums up what the bots and positions are
 * doing. The switches go to botControl, while the summaries are computed from the account on each
 * request and store nothing. The emergency stop needs both: first the control, then the account,
 * which ends what runs.
 */
import type { Routes } from '#service/http';
import { pairNamed } from '#service/prices/pairs';
import { haltedBots } from '#service/world/bots/haltedBots';
import { botWalletOn } from '#service/world/bots/portfolio';
import type { World } from '#service/world/createWorld';

export const botControlRoutes = (world: World): Routes => ({
  'GET /bot/status': ({ caller }) => world.of(caller.id).botControl.status(),

  'POST /bot/pause': ({ caller, say }) => {
    world.of(caller.id).botControl.pause();
    return { message: say({ id: 'Trading dijeda.', en: 'Trading is paused.' }) };
  },

  'POST /bot/resume': ({ caller, say }) => {
    world.of(caller.id).botControl.resume();
    return { message: say({ id: 'Trading dilanjutkan.', en: 'Trading is resumed.' }) };
  },

  'POST /bot/emergency-stop': ({ caller, body }) => {
    const { account, botControl } = world.of(caller.id);
    // Comes before endAutomatic, so if the confirmation is rejected with an error, nothing has
    // been closed yet.
    botControl.emergencyStop(body.confirm);
    return { closed_count: account.endAutomatic(), failed_count: 0, detail: null };
  },

  'GET /bot/limit-rotasi': ({ caller }) => ({ aktif: world.of(caller.id).botControl.rotates() }),

  'POST /bot/limit-rotasi': ({ caller, body }) => {
    const { botControl } = world.of(caller.id);
    // Only the boolean true turns it on. The text "true", a 1 or a missing field turns it off.
    botControl.setRotation(body.aktif === true);
    return { aktif: botControl.rotates() };
  },

  'GET /profile/bot-summary': ({ caller }) => {
    const positions = world.of(caller.id).account.positions({});
    const auto = positions.filter(({ source }) => source === 'AUTO').length;
    // Whatever isn't AUTO counts as manual, so the two always add up to the total: 5 positions
    // with 2 from AUTO give 3 manual ones.
    return { auto_count: auto, manual_count: positions.length - auto };
  },

  'GET /strategies/halted': ({ caller }) => {
    const items = haltedBots(world.of(caller.id).account.bots.all());
    return { total: items.length, items };
  },

  'GET /strategies/symbol-usage': ({ caller, query }) => {
    const { account } = world.of(caller.id);
    const pair = pairNamed(query.symbol, query.exchange);
    // A new bot is refused only because of trades on its own account.
    const wallet = botWalletOn(account, pair.exchange);
    // Pairs are compared by identity, so pairNamed has to return the same object that the
    // activities hold. Trades of the same pair in another wallet don't count.
    const rivals = account.activities().filter((each) => each.pair === pair && each.wallet === wallet);
    return {
      manual_open: rivals.some(({ source }) => source === 'MANUAL'),
      dca_active: rivals.some(({ source }) => source === 'DCA'),
      grid_active: rivals.some(({ source }) => source === 'GRID'),
    };
  },
});
