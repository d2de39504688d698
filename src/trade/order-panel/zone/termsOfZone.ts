import { ZONA_EXPIRE_HOURS } from '#core/choices/zoneChoices';
import { SIGNAL_TF_MINUTES, SIGNAL_TIMEFRAMES } from '#records/signalTimeframes';
import type { ZoneOverlayItem } from '#records/zones';
import type { ZoneForm } from './ZoneForm';

const USUAL_HOURS = 48;

function nearestExpire(hours: number): number {
  const whole = Math.round(hours);
  // Of two equally near choices, the first and shorter one stays.
  return ZONA_EXPIRE_HOURS.reduce(
    (best, choice) => (Math.abs(choice - whole) < Math.abs(best - whole) ? choice : best),
    ZONA_EXPIRE_HOURS[0] ?? USUAL_HOURS,
  );
}

/** Terms of a detected zone, as far as the form can take them over. */
export function termsOfZone(
  zone: Pick<ZoneOverlayItem, 'tf' | 'wick_filter' | 'remaining_hours'>,
): Pick<ZoneForm, 'zonaExpire'> & Partial<Pick<ZoneForm, 'zonaTF' | 'zonaRecordTF' | 'zonaWick'>> {
  const tf = SIGNAL_TIMEFRAMES.find((timeframe) => SIGNAL_TF_MINUTES[timeframe] === String(zone.tf));
  return {
    ...(tf && { zonaTF: tf, zonaRecordTF: tf }),
    ...(typeof zone.wick_filter === 'boolean' && { zonaWick: zone.wick_filter }),
    zonaExpire: nearestExpire(zone.remaining_hours ?? USUAL_HOURS),
  };
}
