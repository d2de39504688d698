import type { People } from './createPeople';

/** Whose referral code it is. Everybody has one: their id in capitals. */
export const findReferrer = (people: People, code: unknown): string | undefined =>
  people.all().find(({ profile }) => profile.id.toUpperCase() === code)?.profile.id;
