import { Refusal } from '#service/http';

/**
 * Runs an action, and returns false if it was refused. For actions without a user who waits for the answer, like those
 * of the ready-made users: they can be refused after somebody has set unusual prices.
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
