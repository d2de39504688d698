/*
 * Chains one timeout per minute, each set from the time that the last one stored.
 */
import { useEffect, useState } from 'react';

const MINUTE_MS = 60_000;

/** The time of day in UTC, updated every minute. */
export function useUtcTime() {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    // At 12:00:45 it waits 15 seconds, until the full minute.
    const timer = setTimeout(() => setNow(Date.now()), MINUTE_MS - (now % MINUTE_MS));
    return () => clearTimeout(timer);
  }, [now]);
  const time = new Date(now);
  return { hours: time.getUTCHours(), minutes: time.getUTCMinutes(), text: time.toISOString().slice(11, 16) };
}
