/*
 * Records each fired alert twice: as an event in a list kept in memory, and as a notice passed to
 * notify. The caller supplies the time, which may be earlier than those already listed.
 */
import type { AlertEvent } from '#records/alerts';
import type { UnixSeconds } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { Words } from '#service/words';
import type { Notice } from '#service/world/notices/createInbox';

export type AlertHistory = ReturnType<typeof createAlertHistory>;

interface Telling {
  readonly event_key: string;
  readonly title: Words;
  readonly exchange: string | null;
  /** Address that the notice opens. */
  readonly url?: string;
}

type ToldEvent = Omit<AlertEvent, 'message'> & { readonly message: Words };

const MOST_EVENTS = 500;

/** Events of a user's alerts and zone watches, newest first. Each event is a notice in the inbox too. */
export function createAlertHistory(
  notify: (notice: Notice, at: UnixSeconds) => void,
  newId: (at: UnixSeconds) => string,
) {
  let events: readonly ToldEvent[] = [];

  return {
    add(
      event: Omit<ToldEvent, 'id' | 'fired_at'>,
      { event_key, title, exchange, url }: Telling,
      at: UnixSeconds,
    ): void {
      const fired_at = isoTime(at);
      // Sorted on each call because events can arrive with past times. The sort is stable, so of
      // two events at the same time the one added later stands first. Cutting comes after sorting,
      // so the oldest events are the ones that drop out.
      events = [{ ...event, id: newId(at), fired_at }, ...events]
        .sort((a, b) => Date.parse(b.fired_at) - Date.parse(a.fired_at))
        .slice(0, MOST_EVENTS);
      // The price is added to the body in brackets, unless there is none or the notice opens an
      // address, as one about an article does.
      notify(
        {
          category: 'Alerts',
          event_key,
          level: 'info',
          title: { id: `${title.id}: ${event.pair}`, en: `${title.en}: ${event.pair}` },
          body:
            url || event.price === null
              ? event.message
              : {
                  id: `${event.message.id} (${event.price})`,
                  en: `${event.message.en} (${event.price})`,
                },
          meta: { symbol: event.pair, exchange, ...(url && { url }) },
        },
        at,
      );
    },

    // A since that does not parse as a date counts as 0, so the limit alone shortens the list. An
    // event at exactly that time is included.
    list: (limit: number, since = ''): readonly ToldEvent[] =>
      events.filter(({ fired_at }) => Date.parse(fired_at) >= (Date.parse(since) || 0)).slice(0, limit),
  };
}
