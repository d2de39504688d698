import { PEOPLE, type Person } from './people';

export type People = ReturnType<typeof createPeople>;

/** The users as they are now. What they change lasts until the service ends. */
export function createPeople() {
  const byId = new Map<string, Person>();

  function reset(): void {
    byId.clear();
    for (const person of PEOPLE) byId.set(person.profile.id, person);
  }
  reset();

  function get(id: string): Person {
    const person = byId.get(id);
    if (!person) throw new RangeError(`No user ${id}`);
    return person;
  }

  return {
    get,
    findByEmail: (email: string): Person | undefined =>
      [...byId.values()].find(({ profile }) => profile.email === email.trim().toLowerCase()),
    change(id: string, changes: Partial<Person>): Person {
      const changed = { ...get(id), ...changes };
      byId.set(id, changed);
      return changed;
    },
    reset,
  };
}
