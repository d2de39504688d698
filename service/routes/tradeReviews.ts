/*
 * Maps the HTTP routes for trade reviews and tags onto the journal of the caller; each handler
 * starts from `world.of(caller.id)`, so an id in the path is looked up in that user's own journal.
 */
import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';

export const tradeReviewRoutes = (world: World): Routes => ({
  'GET /journal/trade-review/{id}': ({ caller, path }) => world.of(caller.id).journal.reviews.get(path.id),
  'PATCH /journal/trade-review/{id}': ({ caller, path, body }) =>
    world.of(caller.id).journal.reviews.save(path.id, body),

  // `include_archived` makes no difference, because no operation archives tags yet.
  'GET /journal/tags': ({ caller }) => ({ tags: world.of(caller.id).journal.tags.list() }),
  'POST /journal/tags': ({ caller, body }) => world.of(caller.id).journal.tags.add(body.name),
});
