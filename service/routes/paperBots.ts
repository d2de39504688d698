/*
 * Passes requests on to the `paperLab` in the caller's world, which does the work, so ids are
 * looked up among that user's bots. Deploying answers with just the new id; the later changes
 * answer with whatever the lab returns.
 */
import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';

export const paperBotRoutes = (world: World): Routes => ({
  'GET /dca-paper': ({ caller }) => ({ items: world.of(caller.id).paperLab.list(), engine_active: true }),
  'GET /dca-paper/history': ({ caller }) => ({ items: world.of(caller.id).paperLab.history() }),
  'POST /dca-paper/deploy': ({ caller, body }) => ({ id: world.of(caller.id).paperLab.deploy(body).id }),
  'PATCH /dca-paper/{id}/pause': ({ caller, path }) => world.of(caller.id).paperLab.pause(path.id),
  'PATCH /dca-paper/{id}/resume': ({ caller, path }) => world.of(caller.id).paperLab.resume(path.id),
  'PATCH /dca-paper/{id}/stop': ({ caller, path }) => world.of(caller.id).paperLab.stop(path.id),
  'DELETE /dca-paper/{id}': ({ caller, path }) => world.of(caller.id).paperLab.remove(path.id),
});
