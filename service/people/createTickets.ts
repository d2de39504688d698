import { randomBytes } from 'node:crypto';
import type { UnixMs } from '#records/units';
import { refuse } from '#service/http';

interface Ticket<Holder> {
  readonly holder: Holder;
  readonly end: UnixMs;
  readonly isUsed: boolean;
}

/** One-time codes that expire after `minutes`, for links in e-mails and for redirects between pages. */
export function createTickets<Holder>(name: string, minutes: number, now: () => UnixMs) {
  const tickets = new Map<string, Ticket<Holder>>();

  function find(code: string): Ticket<Holder> {
    const ticket = tickets.get(code);
    if (!ticket)
      throw refuse(400, `${name}_INVALID`, {
        id: 'Tautan atau kode ini tidak berlaku.',
        en: 'This link or code is not valid.',
      });
    if (ticket.isUsed)
      throw refuse(400, `${name}_ALREADY_USED`, {
        id: 'Tautan atau kode ini sudah dipakai.',
        en: 'This link or code was used already.',
      });
    if (ticket.end <= now())
      throw refuse(400, `${name}_EXPIRED`, {
        id: 'Tautan atau kode ini sudah kedaluwarsa.',
        en: 'This link or code has expired.',
      });
    return ticket;
  }

  return {
    issue(holder: Holder): string {
      const code = randomBytes(24).toString('base64url');
      tickets.set(code, { holder, end: now() + minutes * 60_000, isUsed: false });
      return code;
    },
    /** The holder of a code, which stays valid. */
    look: (code: string): Holder => find(code).holder,
    /** The holder of a code, which can't be used again. */
    take(code: string): Holder {
      const ticket = find(code);
      tickets.set(code, { ...ticket, isUsed: true });
      return ticket.holder;
    },
  };
}
