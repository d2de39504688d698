/*
 * Serves the caller's profile, preferences, readiness and avatar, all kept in the one user record
 * behind people. Each change reads the stored part, lays the request over it, checks the result
 * and answers with what change returns. Avatar changes also need a fresh session.
 */
import { createHash } from 'node:crypto';
import type { Routes } from '#service/http';
import { invalidField } from '#service/invalidValue';
import type { Access } from '#service/people/createAccess';
import { NO_AVATAR } from '#service/people/people';
import { readinessOf } from '#service/people/readinessOf';
import { isExchange } from '#service/prices/exchanges';
import { readPicture } from '#service/readPicture';
import { readChoice, readText } from '#service/readText';

export const profileRoutes = ({ people, sessions, now }: Access): Routes => ({
  'GET /profile': ({ caller }) => people.get(caller.id).profile,

  'PATCH /profile': ({ caller, body }) => {
    const { profile } = people.get(caller.id);
    // The default applies to a missing field only: leaving it out keeps the stored exchange, while
    // an explicit null clears it and skips the check below.
    const { preferred_exchange = profile.preferred_exchange } = body;
    if (preferred_exchange !== null && !isExchange(readText('preferred_exchange', preferred_exchange)))
      throw invalidField('preferred_exchange', 'No such exchange');
    return people.change(caller.id, { profile: { ...profile, preferred_exchange } }).profile;
  },

  'GET /profile/preferences': ({ caller }) => people.get(caller.id).preferences,

  'PATCH /profile/preferences': ({ caller, body }) => {
    const { language, timezone, theme } = { ...people.get(caller.id).preferences, ...body };
    // Picking three fields by name drops unknown keys of the request. Values that were not sent
    // come from the stored preferences and pass the same checks again.
    const preferences = {
      language: readChoice('language', language, ['id', 'en']),
      timezone: readText('timezone', timezone, 100),
      theme: readChoice('theme', theme, ['light', 'dark', 'system']),
    };
    return people.change(caller.id, { preferences }).preferences;
  },

  'GET /profile/readiness': ({ caller, say }) => readinessOf(people.get(caller.id), now(), say),

  'GET /profile/avatar': ({ caller }) => people.get(caller.id).avatar,

  'POST /profile/avatar': async ({ caller, body }) => {
    // Comes before the upload is read, so a stale session is turned away without any work on the
    // picture.
    sessions.requireFresh(caller);
    const { type, bytes } = await readPicture('AVATAR', body.file);
    // The version is derived from the bytes, so the same picture gets the same 12 hex digits. The
    // size counts raw bytes: 300 bytes give size_bytes 300, though their base64 text has 400
    // characters.
    const avatar = {
      version: createHash('sha256').update(bytes).digest('hex').slice(0, 12),
      data_url: `data:${type};base64,${bytes.toString('base64')}`,
      size_bytes: bytes.length,
    };
    return people.change(caller.id, { avatar }).avatar;
  },

  'DELETE /profile/avatar': ({ caller }) => {
    sessions.requireFresh(caller);
    return people.change(caller.id, { avatar: NO_AVATAR }).avatar;
  },
});
