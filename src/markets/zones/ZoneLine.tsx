import type { ReactNode } from 'react';
import { feedZonePrice } from '#core/format/prices';
import { zoneSideWord } from '#core/format/zoneFeed';
import { type FeedZone, zoneTfLabel } from './feedZones';

interface ZoneLineProps {
  readonly zone: FeedZone;
  /** Counts from 1. */
  readonly number: number;
  /** Actions for the zone. */
  readonly children: ReactNode;
}

/** One of a pair's zones, as a line of a dialog. */
export const ZoneLine = ({ zone, number, children }: ZoneLineProps) => (
  <p className="zone-line">
    <span className={zone.direction === 'BUY' ? 'up' : 'dn'}>
      #{number} {zoneSideWord(zone.direction)} · {zoneTfLabel(zone.tf)}
    </span>
    <span className="n">
      {feedZonePrice(zone.zone_low)}–{feedZonePrice(zone.zone_high)}
    </span>
    {children}
  </p>
);
