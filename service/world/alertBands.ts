/*
 * Translates an alert into price ranges: none for news, the detector's zones or levels for a zone
 * alert, and otherwise a single band at the target price.
 */
import type { Alert } from '#records/alerts';
import type { DetectorId } from '#records/zones';
import type { Detector } from '#service/market/createDetector';
import type { Band } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';

/** The bands of prices in which an alert goes off when the price comes into one of them. */
export function alertBands(alert: Alert, detector: Detector, detectorId: DetectorId): readonly Band[] {
  const { type, direction, target_price, proximity_pct, tf } = alert;
  if (type === 'news') return [];
  if (type === 'zone') {
    const pair = pairNamed(alert.pair ?? '');
    if (detectorId === 'sd_zone') return detector.zones(pair, tf ?? '60');
    return detector.levels(pair, tf ?? '60').map(({ price }) => ({ low: price, high: price }));
  }
  const target = Number(target_price);
  // A target of 200 with 5 percent gives a width of 10: 200 to 210 for `above`, 190 to 200 for
  // `below`, 190 to 210 otherwise.
  const width = type === 'price' ? Number.POSITIVE_INFINITY : (target * Number(proximity_pct)) / 100;
  // Without this case the infinite width would make a band that holds every price.
  if (type === 'price' && direction === 'any') return [{ low: target, high: target }];
  return [
    {
      low: direction === 'above' ? target : Math.max(target - width, 0),
      high: direction === 'below' ? target : target + width,
    },
  ];
}
