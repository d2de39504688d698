import type { UnixSeconds } from '#records/units';
import { DAY } from '#service/prices/timeframes';
import { haltedBots } from '#service/world/exchange/haltedBots';
import type { Notice } from './createInbox';
import { keyNotice } from './keyNotice';
import { signInNotice } from './signInNotice';

/** What else a user was told in the last weeks: of sign-ins, keys, and bots that a brake has stopped. */
export function tellOfWeeks(user: string, now: UnixSeconds, notify: (notice: Notice, at: UnixSeconds) => void): void {
  notify(keyNotice('Bybit'), now - 20 * DAY);
  for (const [days, device] of [
    [19, 'Chrome, Windows'],
    [8, 'Aplikasi Android'],
    [0.4, 'Firefox, Linux'],
  ] as const)
    notify(signInNotice(device), now - days * DAY);

  for (const { kind, pair, exchange, nilai, ambang, satuan, halted_at } of haltedBots(user, now)) {
    const unit = satuan === 'usd' ? ' USD' : '%';
    const notice = {
      category: 'Bots',
      event_key: 'breaker',
      level: 'warning',
      title: `Bot ${kind === 'grid' ? 'grid' : 'DCA'} dihentikan: ${pair}`,
      body: `Batas ${ambang}${unit} terlewati, tercatat ${nilai}${unit}.`,
      meta: { symbol: pair, exchange },
    } as const;
    notify(notice, halted_at ?? now);
  }
}
