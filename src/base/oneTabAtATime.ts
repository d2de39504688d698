/**
 * Runs work while no other tab of this browser runs work of the same name. Two tabs that each read, change and send a
 * whole record would otherwise undo each other's changes.
 */
export async function oneTabAtATime<Answer>(name: string, work: () => Promise<Answer>): Promise<Answer> {
  let hasBegun = false;
  try {
    return await navigator.locks.request(name, () => {
      hasBegun = true;
      return work();
    });
  } catch (error) {
    if (hasBegun) throw error;
    // Older browsers and pages without HTTPS have no locks, and browsers refuse them where storage is blocked.
    return work();
  }
}
