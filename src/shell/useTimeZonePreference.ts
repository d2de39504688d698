import { useEffect } from 'react';
import { useStore } from 'zustand';
import { preferencesQuery } from '#core/data/profile';
import { getTimeZone, setTimeZone } from '#core/format/timeZone';
import { askAnew } from '#core/query/askAnew';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { timeZoneStore } from '#core/stores/timeZoneStore';

/** These answers are made of days, which begin elsewhere in another zone. */
const MADE_OF_DAYS = [['journal'], ['profile', 'equity-history']];

/** Puts the zone of the user's preferences in force, for everything that the caller shows. */
export function useTimeZonePreference(): void {
  const preferences = useServiceQuery(preferencesQuery()).data;
  useStore(timeZoneStore);
  useEffect(() => {
    if (!preferences) return;
    const before = getTimeZone();
    setTimeZone(preferences.timezone);
    if (getTimeZone() !== before) MADE_OF_DAYS.forEach(askAnew);
  }, [preferences]);
}
