/**
 * Whether something happened at most so long ago. A moment that is still to come is none to rely on: a clock was set.
 */
export function isRecent(atMs: number, maxAgeMs: number, nowMs = Date.now()): boolean {
  const age = nowMs - atMs;
  return age >= 0 && age <= maxAgeMs;
}
