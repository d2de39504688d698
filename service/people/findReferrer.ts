import type { People } from './createPeople';

/** Referral code of a user: the beginning of their id, in capitals. */
export const referralCode = (user: string): string => user.slice(0, 8).toUpperCase();

/** Id of the user with this referral code. */
export const findReferrer = (people: People, code: unknown): string | undefined =>
  people.all().find(({ profile }) => referralCode(profile.id) === code)?.profile.id;
