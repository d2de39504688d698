/*
 * Passes manual, previewed and pending signals to the caller's own world, and parses signal text
 * without touching any world.
 */
import type { Routes } from '#service/http';
import { parseSignal } from '#service/market/parseSignal';
import { readText } from '#service/readText';
import type { World } from '#service/world/createWorld';

export const signalRoutes = (world: World): Routes => ({
  'POST /signal/manual': ({ caller, body }) => {
    const { account, pendings, exchange } = world.of(caller.id);
    // Must come before sending: it stops the request by throwing, as its result is not used.
    account.checkNoBot(body.symbol, exchange());
    return pendings.sendSignal(body);
  },
  'POST /signal/preview': ({ caller, body, say }) => world.of(caller.id).pendings.preview(body, say),
  'POST /signal/pending/{id}/execute': ({ caller, path }) => world.of(caller.id).pendings.execute(path.id),
  'POST /signal/parse': ({ body }) => {
    const parsed = parseSignal(readText('text', body.text, 5000));
    // Unreadable text is a normal answer with ok false, not an error.
    return { ok: parsed !== null, parsed };
  },
});
