import type { Routes } from '#service/http';
import type { People } from '#service/people/createPeople';

export const profileRoutes = (people: People): Routes => ({
  'GET /profile': ({ caller }) => people.get(caller.id).profile,

  'PATCH /profile': ({ caller, body }) => {
    const { profile } = people.get(caller.id);
    const { preferred_exchange = profile.preferred_exchange } = body;
    return people.change(caller.id, { profile: { ...profile, preferred_exchange } }).profile;
  },

  'GET /profile/preferences': ({ caller }) => people.get(caller.id).preferences,

  'PATCH /profile/preferences': ({ caller, body }) => {
    const { preferences } = people.get(caller.id);
    return people.change(caller.id, { preferences: { ...preferences, ...body } }).preferences;
  },

  'GET /profile/api-credentials': ({ caller }) => ({ items: people.get(caller.id).credentials }),
});
