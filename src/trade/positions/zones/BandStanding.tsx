/*
 * Shows where the live price stands relative to the band of a zone or signal. BandStanding reads
 * the band from the record, takes the price from LiveFigure and passes the resulting distance, or
 * null, to a render function. BandPrice and BandStatus are two views of that same result, so a row
 * can show both without working out the band itself.
 */
import type { ReactNode } from 'react';
import { LiveFigure } from '#blocks/prices/LiveFigure';
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import { readZones } from '#engines/zones/readZones';
import { type ZoneDistance, zoneDistance } from '#engines/zones/zoneDistance';
import { useTranslate } from '#i18n/useTranslate';
import type { Zone } from '#records/zones';
import { Figure } from '#ui/Figure';

interface BandStandingProps {
  readonly zone: Zone;
  readonly children: (standing: ZoneDistance | null) => ReactNode;
}

/** The price relative to the band that a zone or signal waits for, updated with every tick. */
function BandStanding({ zone, children }: BandStandingProps) {
  // If readZones returns nothing for this record, band is undefined and children receive null. The
  // record's now_price is blanked below, so that the price handed over by LiveFigure is the one
  // that is measured.
  const [band] = readZones([zone]);
  return (
    <LiveFigure pair={zone.symbol} exchange={zone.exchange} known={zone.now_price}>
      {(price) => children(band ? zoneDistance({ ...band, now_price: null }, price) : null)}
    </LiveFigure>
  );
}

/** Current price, and its distance from the band. */
export function BandPrice({ zone }: { readonly zone: Zone }) {
  // The distance appears only outside the band and without its sign, so -1.5 and 1.5 read alike.
  return (
    <BandStanding zone={zone}>
      {(standing) => (
        <>
          <Figure text={standing && formatPrice(standing.now)} />
          {standing && !standing.inside && (
            <span className="mu">
              {' · '}
              <Figure text={`${formatDecimals(Math.abs(standing.distance))}%`} />
            </span>
          )}
        </>
      )}
    </BandStanding>
  );
}

/** Whether the price has reached the band. */
export function BandStatus({ zone }: { readonly zone: Zone }) {
  // An unknown standing reads as waiting, the same as a price outside the band.
  const t = useTranslate();
  const isZone = zone.kind === 'zone';
  // Shown only without a wick filter; with one, the wick text replaces it for both kinds.
  const reached = isZone ? 'positionsCard.zoneInside' : 'positionsCard.statusInside';
  return (
    <BandStanding zone={zone}>
      {(standing) =>
        standing?.inside ? (
          <b className="up">
            {isZone && '● '}
            {t(zone.wick_filter ? 'positionsCard.statusWick' : reached)}
          </b>
        ) : (
          <span className="mu">
            {isZone ? `— ${t('positionsCard.statusWaiting')}` : t('positionsCard.statusWaiting')}
          </span>
        )
      }
    </BandStanding>
  );
}
