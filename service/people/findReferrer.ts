import type { People } from './createPeople';

/** Everybody has one: the beginning of their id, in capitals. */
export const referralCode = (user: string): string => user.slice(0, 8).toUpperCase();

/** Whose referral code it is. */
export const findReferrer = (people: People, code: unknown): string | undefined =>
  people.all().find(({ profile }) => referralCode(profile.id) === code)?.profile.id;
