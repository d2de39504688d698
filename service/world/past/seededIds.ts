import type { UnixSeconds } from '#records/units';
import { randomFrom, seedOf } from '#service/prices/random';

/** Creates ids that are the same whenever the same things happen in the same second. */
export function seededIds(name: string): (at: UnixSeconds) => string {
  const seed = seedOf(name);
  const counts = new Map<UnixSeconds, number>();
  return (at) => {
    const count = counts.get(at) ?? 0;
    counts.set(at, count + 1);
    const random = randomFrom(seed, at, count);
    const digits = Array.from({ length: 4 }, () =>
      Math.floor(random() * 2 ** 32)
        .toString(16)
        .padStart(8, '0'),
    ).join('');
    return `${digits.slice(0, 8)}-${digits.slice(8, 12)}-4${digits.slice(13, 16)}-a${digits.slice(17, 20)}-${digits.slice(20)}`;
  };
}
