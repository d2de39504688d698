/*
 * Loads a pair's chart overlays for one timeframe and reads the zones out of them.
 */
import { chartOverlaysQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { readZones } from '#engines/zones/readZones';
import { SIGNAL_TF_MINUTES } from '#records/signalTimeframes';
import type { ZoneForm } from './ZoneForm';

/** Zones that the service has detected on a pair. */
export function useFoundZones(symbol: string, timeframe: ZoneForm['zonaTF']) {
  // The service counts timeframes in minutes: 'H1' is asked for as '60'.
  const request = useServiceQuery(chartOverlaysQuery({ symbol, tf: SIGNAL_TF_MINUTES[timeframe] }));
  // `zones` stays undefined until data has arrived, which tells loading apart from a pair without
  // zones. The request is returned too, for its loading and error states.
  return { request, zones: request.data && readZones(request.data.items) };
}
