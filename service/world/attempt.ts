import { Refusal } from '#service/http';

/**
 * Does something for a ready-made user. What is refused was none, as when somebody has set prices out of proportion.
 */
export function attempt(run: () => void): void {
  try {
    run();
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
  }
}
