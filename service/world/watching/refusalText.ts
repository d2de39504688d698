import { at } from '#base/jsonText';
import { Refusal } from '#service/http';

/** A refusal in the words that people read. Any other error goes on its way. */
export function refusalText(error: unknown): string {
  if (!(error instanceof Refusal)) throw error;
  const message = at(error.body, 'detail', 'error', 'message');
  return typeof message === 'string' && message ? message : 'Order ini ditolak.';
}
