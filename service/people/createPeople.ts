/*
 * Holds user records in a map by id, filled from the seed list at creation and again on reset.
 * Changes replace a record with a new object instead of editing it, so the seeds stay intact for
 * the next reset.
 */
import { refuse } from '#service/http';
import { PEOPLE, type Person } from './people';

export type People = ReturnType<typeof createPeople>;

/** All users with their current data, kept in memory. */
export function createPeople() {
  const byId = new Map<string, Person>();

  function reset(): void {
    byId.clear();
    for (const person of PEOPLE) byId.set(person.profile.id, person);
  }
  reset();

  function get(id: string): Person {
    const person = byId.get(id);
    if (!person)
      throw refuse(400, 'USER_INVALID', { id: 'Akun ini tidak ada lagi.', en: 'This account no longer exists.' });
    return person;
  }

  const all = (): readonly Person[] => [...byId.values()];
  const find = (isMeant: (person: Person) => boolean): Person | undefined => all().find(isMeant);

  return {
    get,
    all,
    has: (id: string): boolean => byId.has(id),
    // Only the typed address is normalised, so stored ones must already be lower case and trimmed.
    findByEmail: (email: string): Person | undefined =>
      find(({ profile }) => profile.email === email.trim().toLowerCase()),
    findByTelegram: (id: string): Person | undefined => find(({ telegram }) => telegram?.id === id),
    add(person: Person): void {
      byId.set(person.profile.id, person);
    },
    change(id: string, changes: Partial<Person>): Person {
      const changed = { ...get(id), ...changes };
      const { profile, totpKey, credentials } = changed;
      const key = credentials.find(({ exchange }) => exchange === profile.preferred_exchange);
      const account_mode = key?.account_mode ?? profile.account_mode;
      // Both fields are derived again on each change, overriding values passed in. The account
      // mode follows the key of the preferred exchange, or stays as it was without one.
      const person = { ...changed, profile: { ...profile, totp_enabled: totpKey !== null, account_mode } };
      byId.set(id, person);
      return person;
    },
    reset,
  };
}
