/*
 * Checks what a client sends for an alert and turns it into the fields to store. A new alert goes
 * through readAlert, which starts with empty terms and fills in those of its type, while
 * readAlertPatch returns just the changed fields for the caller to merge. Both use the same
 * readers, so a value is held to the same limits when it is edited as when it is made.
 */
import { DAY } from '#base/durations';
import type { Alert, AlertPatch, NewAlert, NewProximityAlert } from '#records/alerts';
import type { UnixSeconds } from '#records/units';
import type { DetectorId } from '#records/zones';
import { invalidField } from '#service/invalidValue';
import { exchangeNamed } from '#service/prices/exchanges';
import { pairNamed } from '#service/prices/pairs';
import { readAmount } from '#service/readAmount';
import { readChoice } from '#service/readText';
import { decimalText } from '#service/world/decimalText';
import { readTimeframe } from './Pending';
import { readExpiry } from './readExpiry';

/** Request for a new alert. All types can expire, although clients send no expiry for some. */
export type AlertRule = (NewAlert | ({ readonly type: 'proximity' } & NewProximityAlert)) & {
  readonly expires_at?: UnixSeconds | null;
};

/**
 * Fields of an alert that follow from its request; the caller adds the id, the counters and the
 * state.
 */
type Terms = Pick<
  Alert,
  | 'type'
  | 'pair'
  | 'exchange'
  | 'direction'
  | 'target_price'
  | 'proximity_pct'
  | 'keywords'
  | 'tf'
  | 'expiry_mode'
  | 'expires_at'
>;

const TYPES = ['price', 'zone', 'proximity', 'news'] as const;
const DIRECTIONS = ['above', 'below', 'any'] as const;
const DETECTORS = ['sd_zone', 'sr_classic'] as const;
const CONDITIONS = ['cross_above', 'cross_below', 'cross_any'] as const;
const DIRECTION_OF = { cross_above: 'above', cross_below: 'below', cross_any: 'any' } as const;
const DEFAULT_LIFE = 30 * DAY;
const MOST_PERCENT = 50;
const MOST_KEYWORDS = 50;

const readPrice = (value: unknown) => decimalText(readAmount('target_price', value));

/**
 * The limit itself is allowed: 50 passes and 50.1 is refused.
 */
function readPercent(value: unknown) {
  const percent = readAmount('proximity_pct', value);
  if (percent.gt(MOST_PERCENT)) throw invalidField('proximity_pct', `Must be at most ${MOST_PERCENT}`);
  return decimalText(percent);
}

/**
 * Blank words and values that are not strings are dropped before counting, so [' btc ', '', 5]
 * gives ['btc'], while a list with nothing left is refused.
 */
function readKeywords(value: unknown): readonly string[] {
  const words = Array.isArray(value) ? value.filter((word) => typeof word === 'string' && word.trim() !== '') : [];
  if (words.length < 1 || words.length > MOST_KEYWORDS)
    throw invalidField('keywords', `Must hold 1 to ${MOST_KEYWORDS} words`);
  return words.map((word) => word.trim());
}

/** Reads a new alert. */
export function readAlert(rule: AlertRule, now: UnixSeconds): Terms & { readonly detectorId: DetectorId } {
  const type = readChoice('type', rule.type, TYPES);
  // The pair and exchange are looked up for each type, news included. Fields that remain null do
  // not apply to the type. As the default life, readExpiry gets null for a zone alert and 30 days
  // for the others.
  const terms = {
    type,
    pair: pairNamed(String(rule.pair), String(rule.exchange)).symbol,
    exchange: exchangeNamed(String(rule.exchange)).id,
    direction: null,
    target_price: null,
    proximity_pct: null,
    keywords: null,
    tf: null,
    ...readExpiry('expires_at' in rule ? rule.expires_at : undefined, now, type === 'zone' ? null : DEFAULT_LIFE),
    detectorId: DETECTORS[0],
  };
  // The type has already passed readChoice, so the default case receives price and proximity
  // alerts.
  switch (rule.type) {
    case 'zone':
      return {
        ...terms,
        tf: readTimeframe(rule.tf),
        detectorId: readChoice('detector_id', rule.detector_id, DETECTORS),
      };
    case 'news':
      return { ...terms, keywords: readKeywords(rule.keywords) };
    default: {
      const direction = readChoice('direction', rule.direction, DIRECTIONS);
      // A price alert keeps null here, even if a percentage was sent with it.
      const proximity_pct = rule.type === 'proximity' ? readPercent(rule.proximity_pct) : null;
      return { ...terms, direction, target_price: readPrice(rule.target_price), proximity_pct };
    }
  }
}

/** New expiry for an alert that is switched on again after it has expired. */
export const renewed = ({ expires_at }: Alert, now: UnixSeconds): Partial<Alert> =>
  expires_at !== null && expires_at <= now ? readExpiry(undefined, now, DEFAULT_LIFE) : {};

/** Changes of a patch. Only fields that were sent are read. Without an expiry the old one stays. */
export function readAlertPatch(alert: Alert, patch: AlertPatch, now: UnixSeconds): Partial<Alert> {
  // Without enabled in the patch the alert's own state is used, so editing other fields does not
  // switch it on or off.
  const { enabled = alert.enabled, condition, symbol, direction, target_price, proximity_pct, tf, keywords } = patch;
  // A condition wins over a direction sent with it: cross_below together with any gives below.
  const side = condition === undefined ? direction : DIRECTION_OF[readChoice('condition', condition, CONDITIONS)];
  return {
    enabled: enabled === true,
    ...(symbol !== undefined && { pair: pairNamed(String(symbol), alert.exchange).symbol }),
    ...(side !== undefined && { direction: readChoice('direction', side, DIRECTIONS) }),
    ...(target_price !== undefined && { target_price: readPrice(target_price) }),
    ...(proximity_pct !== undefined && { proximity_pct: readPercent(proximity_pct) }),
    ...(tf !== undefined && { tf: readTimeframe(tf) }),
    ...(keywords !== undefined && { keywords: readKeywords(keywords) }),
    ...(patch.expires_at !== undefined && readExpiry(patch.expires_at, now, DEFAULT_LIFE)),
  };
}
