/*
 * Maps the journal's playbook requests onto the playbook store in the caller's own world. The
 * world is looked up by caller id on each request, so a path id is resolved inside that user's
 * journal and nowhere else.
 */
import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';

export const playbookRoutes = (world: World): Routes => ({
  'GET /journal/playbooks': ({ caller, query }) => ({
    playbooks: world.of(caller.id).journal.playbooks.list(query.status),
  }),
  'GET /journal/playbooks/picker': ({ caller }) => ({
    items: world
      .of(caller.id)
      .journal.playbooks.offered()
      .map(({ id, name, target_r }) => ({ id, name, target_r })),
  }),
  'POST /journal/playbooks': ({ caller, body }) => world.of(caller.id).journal.playbooks.add(body),
  'PATCH /journal/playbooks/{id}': ({ caller, path, body }) =>
    world.of(caller.id).journal.playbooks.change(path.id, body),
  'DELETE /journal/playbooks/{id}': ({ caller, path }) => world.of(caller.id).journal.playbooks.archive(path.id),
});
