import { Refusal, SpokenRefusal } from '#service/http';
import type { Words } from '#service/words';

/** Reason of a refusal, for the user. Other errors are thrown again. */
export function reasonOf(error: unknown): Words {
  if (error instanceof SpokenRefusal) return error.reason;
  if (error instanceof Refusal) return { id: 'Order ini ditolak.', en: 'This order was refused.' };
  throw error;
}
