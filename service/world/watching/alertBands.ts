/*
 * Translates an alert into the price ranges to watch. News alerts give none, zone alerts take
 * theirs from the detector at the time of the call, and the others compute one from the target.
 */
import type { Alert } from '#records/alerts';
import type { DetectorId } from '#records/zones';
import { type Detector, knownSince } from '#service/market/createDetector';
import type { KnownBand } from '#service/prices/nextEntry';
import { pairNamed } from '#service/prices/pairs';

/** Price bands of an alert, which fires when the price enters one of them. */
export function alertBands(alert: Alert, detector: Detector, detectorId: DetectorId): readonly KnownBand[] {
  const { type, direction, target_price, proximity_pct, tf } = alert;
  if (type === 'news') return [];
  if (type === 'zone') {
    const pair = pairNamed(alert.pair ?? '', alert.exchange);
    const code = tf ?? '60';
    // Each level becomes a band without height, and its width is handed on as drift.
    if (detectorId === 'sr_classic')
      return detector.levels(pair, code).map(({ price, width }) => ({ low: price, high: price, drift: width }));
    return detector.zones(pair, code).map((zone) => ({ ...zone, since: knownSince(zone, code) }));
  }
  const target = Number(target_price);
  // A price alert reaches without limit: above 100 it covers 100 to infinity, below 100 it covers
  // 0 to 100. A proximity of 2% at 100 covers 98 to 102 for any direction, but 100 to 102 for
  // above.
  const width = type === 'price' ? Number.POSITIVE_INFINITY : (target * Number(proximity_pct)) / 100;
  if (type === 'price' && direction === 'any') return [{ low: target, high: target }];
  return [
    {
      low: direction === 'above' ? target : Math.max(target - width, 0),
      high: direction === 'below' ? target : target + width,
    },
  ];
}
