/**
 * Whether something happened within the last `maxAgeMs`. A time in the future doesn't count, since the clock must have
 * been changed.
 */
export function isRecent(atMs: number, maxAgeMs: number, nowMs = Date.now()): boolean {
  const age = nowMs - atMs;
  return age >= 0 && age <= maxAgeMs;
}
