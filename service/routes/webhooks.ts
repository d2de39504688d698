/*
 * Lets a caller list, create and delete webhook tokens, which are stored with that person in
 * `people`. Of these routes only creation returns the token itself; the list is built from the
 * `shown` part of each stored entry.
 */
import { type Routes, refuse } from '#service/http';
import type { Access } from '#service/people/createAccess';
import { newWebhookToken } from '#service/people/webhookTokens';
import { readName } from '#service/readText';
import { WEBHOOK_PATH } from './webhookDoor';

export const webhookRoutes = ({ people, now }: Access, origin: string): Routes => ({
  'GET /webhook/tokens': ({ caller }) => people.get(caller.id).webhookTokens.map(({ shown }) => shown),

  'POST /webhook/tokens': ({ caller, body }) => {
    const { webhookTokens } = people.get(caller.id);
    const { token, stored } = newWebhookToken(body.label && readName('label', body.label, 64), now());
    // The new token goes to the front, so the list runs from newest to oldest.
    people.change(caller.id, { webhookTokens: [stored, ...webhookTokens] });
    return { token, webhook_url: `${origin}/api/v1${WEBHOOK_PATH}` };
  },

  'DELETE /webhook/tokens/{id}': ({ caller, path }) => {
    const { webhookTokens } = people.get(caller.id);
    const kept = webhookTokens.filter(({ shown }) => shown.id !== path.id);
    // An equal length means that no token had this id, so nothing is written.
    if (kept.length === webhookTokens.length)
      throw refuse(404, 'WEBHOOK_TOKEN_NOT_FOUND', { id: 'Token tidak ditemukan.', en: 'There is no such token.' });
    people.change(caller.id, { webhookTokens: kept });
    return { id: path.id };
  },
});
