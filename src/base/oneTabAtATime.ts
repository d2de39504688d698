/**
 * Lets no other tab of this browser do work of the same name meanwhile. What is read, changed and sent whole would undo
 * what was sent in between.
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
    // Older browsers have no locks, nor have pages without HTTPS, and where storage is blocked they are refused.
    return work();
  }
}
