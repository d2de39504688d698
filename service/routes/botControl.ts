import type { Routes } from '#service/http';
import { pairNamed } from '#service/prices/pairs';
import type { World } from '#service/world/createWorld';
import { haltedBots } from '#service/world/exchange/haltedBots';

export const botControlRoutes = (world: World): Routes => ({
  'GET /bot/status': ({ caller }) => world.of(caller.id).botControl.status(),

  'POST /bot/pause': ({ caller, say }) => {
    world.of(caller.id).botControl.pause();
    return { message: say({ id: 'Trading otomatis dijeda.', en: 'Automatic trading is paused.' }) };
  },

  'POST /bot/resume': ({ caller, say }) => {
    world.of(caller.id).botControl.resume();
    return { message: say({ id: 'Trading otomatis dilanjutkan.', en: 'Automatic trading goes on.' }) };
  },

  'POST /bot/emergency-stop': ({ caller, body }) => {
    const { account, botControl } = world.of(caller.id);
    botControl.emergencyStop(body.confirm);
    return { closed_count: account.endAutomatic(), failed_count: 0, detail: null };
  },

  'GET /bot/limit-rotasi': ({ caller }) => ({ aktif: world.of(caller.id).botControl.rotates() }),

  'POST /bot/limit-rotasi': ({ caller, body }) => {
    const { botControl } = world.of(caller.id);
    botControl.setRotation(body.aktif === true);
    return { aktif: botControl.rotates() };
  },

  'GET /profile/bot-summary': ({ caller }) => {
    const positions = world.of(caller.id).account.positions({});
    const auto = positions.filter(({ source }) => source === 'AUTO').length;
    return { auto_count: auto, manual_count: positions.length - auto };
  },

  'GET /strategies/halted': ({ caller }) => {
    const items = haltedBots(caller.id, world.of(caller.id).account.now());
    return { total: items.length, items };
  },

  'GET /strategies/symbol-usage': ({ caller, query }) => ({
    manual_open: world.of(caller.id).account.isTradedByHand(pairNamed(query.symbol, query.exchange), query.exchange),
    dca_active: false,
    grid_active: false,
  }),
});
