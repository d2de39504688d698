import { Refusal } from '#service/http';

/**
 * Does something for people who don't wait for the answer, like the ready-made users. Tells whether it was done: they
 * may be refused, as when somebody has set prices out of proportion.
 */
export function attempt(run: () => void): boolean {
  try {
    run();
    return true;
  } catch (error) {
    if (error instanceof Refusal) return false;
    throw error;
  }
}
