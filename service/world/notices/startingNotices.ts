import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import { randomFrom, seedOf } from '#service/prices/random';
import type { Notice } from './createInbox';
import { keyNotice } from './keyNotice';
import { signInNotice } from './signInNotice';

const DEVICES = ['Chrome, Windows', 'Aplikasi Android', 'Firefox, Linux', 'Safari, iPad'];
/** Average number of days between two sign-ins from a new device. */
const SIGN_IN_DAYS = 9;

/** Sends the notices of a ready-made user that have nothing to do with trades: those of sign-ins and keys. */
export function tellOfLife(
  user: string,
  after: UnixSeconds,
  to: UnixSeconds,
  notify: (notice: Notice, at: UnixSeconds) => void,
): void {
  const tell = (notice: Notice, at: UnixSeconds) => {
    if (after < at && at <= to) notify(notice, at);
  };
  for (let day = after - (after % DAY); day <= to; day += DAY) {
    const random = randomFrom(seedOf(`${user} devices`), day);
    const device = DEVICES[Math.floor(random() * SIGN_IN_DAYS * DEVICES.length)];
    const at = day + Math.floor(random() * 15 * 3600);
    if (device) tell(signInNotice(device), at);
    // Keys are renewed before they expire.
    if ((day / DAY) % 80 === 0) tell(keyNotice('Bybit'), at + 60);
  }
}
