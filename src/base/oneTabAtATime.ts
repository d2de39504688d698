/**
 * Lets no other tab of this browser do work of the same name meanwhile. What is read, changed and sent whole would undo
 * what was sent in between.
 */
export const oneTabAtATime = <Answer>(name: string, work: () => Promise<Answer>): Promise<Answer> =>
  // Older browsers have no locks, nor have pages without HTTPS.
  navigator.locks ? navigator.locks.request(name, work) : work();
