/*
 * Stores and serves the pictures that belong to a playbook or a trade. Two helpers turn the id in
 * the path into the collection of one owner, and the routes then list, add, change or remove
 * within that collection. Reading a file and the usage go to the user's attachments as a whole,
 * without naming an owner.
 */
import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';

/** The pictures of playbooks and trade reviews. */
export function attachmentRoutes(world: World): Routes {
  // The prefix keeps owners apart: a playbook and a trade that both have the id 7 use the keys
  // "playbook 7" and "trade 7".
  function ofPlaybook(user: string, id: string) {
    const { playbooks, attachments } = world.of(user).journal;
    return attachments.of(`playbook ${playbooks.known(id).id}`);
  }
  function ofTrade(user: string, id: string) {
    const { reviews, attachments } = world.of(user).journal;
    // The result isn't needed. The call stands first so that an error for this id ends the request
    // before a collection is opened.
    reviews.get(id);
    return attachments.of(`trade ${id}`);
  }

  // A picture added to a trade has a capture_moment of null unless the body brings one, because
  // the body is spread last.
  return {
    'GET /journal/attachments/usage': ({ caller }) => world.of(caller.id).journal.attachments.usage(),
    'GET /journal/attachments/{id}': ({ caller, path, response }) => {
      // The bytes go straight into the response, so the type has to be set before end() sends the
      // headers.
      const { type, bytes } = world.of(caller.id).journal.attachments.file(path.id);
      response.setHeader('Content-Type', type);
      response.end(bytes);
    },

    'GET /journal/playbooks/{id}/attachments': ({ caller, path }) => ({
      attachments: ofPlaybook(caller.id, path.id).list(),
    }),
    'POST /journal/playbooks/{id}/attachments': ({ caller, path, body }) =>
      ofPlaybook(caller.id, path.id).add(body.file, body),
    'PATCH /journal/playbooks/{id}/attachments/{attachmentId}': ({ caller, path, body }) =>
      ofPlaybook(caller.id, path.id).change(path.attachmentId, body),
    'DELETE /journal/playbooks/{id}/attachments/{attachmentId}': ({ caller, path }) =>
      ofPlaybook(caller.id, path.id).remove(path.attachmentId),

    'GET /journal/trade-reviews/{id}/attachments': ({ caller, path }) => ({
      attachments: ofTrade(caller.id, path.id).list(),
    }),
    'POST /journal/trade-reviews/{id}/attachments': ({ caller, path, body }) =>
      ofTrade(caller.id, path.id).add(body.file, { capture_moment: null, ...body }),
    'PATCH /journal/trade-reviews/{id}/attachments/{attachmentId}': ({ caller, path, body }) =>
      ofTrade(caller.id, path.id).change(path.attachmentId, body),
    'DELETE /journal/trade-reviews/{id}/attachments/{attachmentId}': ({ caller, path }) =>
      ofTrade(caller.id, path.id).remove(path.attachmentId),
  };
}
