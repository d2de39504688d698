/*
 * Turns a zone and the form into the request for the service. Band, direction, timeframe and
 * leverage come from the zone; wick filter, expiry and take-profit terms come from the form.
 */
import type { ZoneBand } from '#engines/orders/entryInBand';
import type { SignalTimeframe, TradeSide } from '#records/units';
import type { ZoneRequest } from '#records/zones';
import type { ZoneForm } from './ZoneForm';

interface ZoneToInstall extends ZoneBand {
  readonly symbol: string;
  readonly direction: TradeSide;
  /**
   * Given by the caller, because the form holds two timeframes and can't tell which one applies to
   * this zone.
   */
  readonly tf: SignalTimeframe;
  readonly leverage: number;
}

/** The zone order as it would be sent now. Button, question and request all read this record. */
export function plannedZone(zone: ZoneToInstall, form: ZoneForm): ZoneRequest {
  // The form keeps a ratio for each mode, so switching modes loses neither. A new form sends
  // '1:2+1:3' in 'split' mode and '1:2' in the other.
  const { zonaTpMode, zonaSplitRr, zonaFixedRr } = form;
  // Frozen, so that no reader can alter what another one shows or sends.
  return Object.freeze<ZoneRequest>({
    symbol: zone.symbol,
    direction: zone.direction,
    zone_low: zone.low,
    zone_high: zone.high,
    wick_filter: form.zonaWick,
    expire_hours: form.zonaExpire,
    tf: zone.tf,
    leverage: zone.leverage,
    tp_mode: zonaTpMode,
    rr: zonaTpMode === 'split' ? zonaSplitRr : zonaFixedRr,
  });
}
