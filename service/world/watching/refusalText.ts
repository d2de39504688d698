import { at } from '#base/jsonText';
import { Refusal } from '#service/http';

/** A refusal in the words that people read. Any other error goes on its way. */
export function refusalText(error: unknown): string {
  if (!(error instanceof Refusal)) throw error;
  return String(at(error.body, 'detail', 'error', 'message') ?? error.body);
}
