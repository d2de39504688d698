/*
 * Turns the fields of an alert into translated text. Numbers and direction are first made into
 * words by one helper, which the description and the trigger text both pass to the catalogue as
 * values. The description names the pair, while the rule line builds on the trigger text and adds
 * the target, timeframe or keywords. Texts are looked up on each call, so they follow the language
 * of that moment.
 */
import { translate } from '#i18n/catalogue';
import type { Alert } from '#records/alerts';
import { DASH_ALERT_TABS } from './dashboardAlerts';
import { dashTfLabel } from './timeframeLabels';
import { type Figure, MISSING, showFigure, writeNumber } from './writeNumber';

export const ZONE_EVENTS = [
  { id: 'approach', text: 'createAlert.zoneEvApproach' },
  { id: 'touch_near', text: 'createAlert.zoneEvTouchNear' },
  { id: 'touch_far', text: 'createAlert.zoneEvTouchFar' },
] as const;

/** A number of an alert with all its decimals: "77,971.7", "1.714". */
export const formatAlertNumber = (figure: Figure): string =>
  showFigure(figure, (number) => writeNumber(number, 8, { least: 0, grouped: true }));

export function alertDirectionWord(direction: string | null): string {
  if (direction === 'above') return translate('dash.dirAbove');
  // Null and unknown directions share the word for either way.
  return translate(direction === 'below' ? 'dash.dirBelow' : 'dash.dirAny');
}

/** Types that this client does not know keep the service's name. */
export function alertTypeLabel(type: string): string {
  const tab = DASH_ALERT_TABS.find(({ id }) => id === type);
  return tab ? translate(tab.labelKey) : type;
}

/**
 * Limited to the fields that the texts read, so callers can pass a partial alert.
 */
type DescribedAlert = Pick<
  Alert,
  'type' | 'pair' | 'direction' | 'target_price' | 'proximity_pct' | 'target_zone_id' | 'keywords' | 'tf'
>;

const figuresOf = ({ direction, target_price, proximity_pct }: DescribedAlert) => ({
  dir: alertDirectionWord(direction),
  target: formatAlertNumber(target_price),
  pct: formatAlertNumber(proximity_pct),
});

/** An alert in one line: "BTCUSDT above 65,000". */
export function describeAlert(alert: DescribedAlert): string {
  const { type, direction, target_zone_id: zoneId, keywords } = alert;
  // An alert without a pair gets an empty text here, not a missing mark.
  const pair = alert.pair ?? '';
  const values = { pair, ...figuresOf(alert) };
  switch (type) {
    case 'price':
      return translate(direction === 'any' ? 'alerts.descPriceAny' : 'alerts.descPrice', values);
    case 'proximity':
      return translate('alerts.descProximity', values);
    case 'zone':
      // The zone brings its own leading space and brackets, so nothing is left over without an id.
      // "abcdef1234" becomes " (abcdef12…)".
      return translate('alerts.descZone', { pair, zone: zoneId ? ` (${zoneId.slice(0, 8)}…)` : '' });
    case 'news':
      // An empty list counts like null, otherwise the text would end in a bare colon.
      return keywords?.length
        ? translate('alerts.descNews', { pair, kw: keywords.join(', ') })
        : translate('alerts.descNewsEmpty', { pair });
    default:
      // A type without a text of its own is described by its pair alone.
      return pair;
  }
}

/** Condition that triggers an alert, for places that show its pair beside it. */
export function alertTriggerText(alert: DescribedAlert): string {
  const values = figuresOf(alert);
  switch (alert.type) {
    case 'price':
      return translate(alert.direction === 'any' ? 'alerts.trigPriceAny' : 'alerts.trigPrice', values);
    case 'proximity':
      return translate('alerts.trigProximity', values);
    case 'zone':
      return translate('alerts.trigZone');
    case 'news':
      return translate('alerts.trigNews');
    default:
      return MISSING;
  }
}

/** `alertTriggerText` with the other settings of the alert. */
export function alertRuleLine(alert: DescribedAlert): string {
  const { type, target_price, tf, keywords } = alert;
  const trigger = alertTriggerText(alert);
  const target = formatAlertNumber(target_price);
  // The trigger text of a proximity alert has the percentage but not the price: "price within 1.5%
  // above target" becomes "price within 1.5% above target 65,000". A missing target is left off.
  if (type === 'proximity' && target !== MISSING) return `${trigger} ${target}`;
  // The timeframe is stored as a code and shown by its label, "240" as "4h".
  if (type === 'zone' && tf) return `${trigger} · ${dashTfLabel(tf)}`;
  if (type === 'news' && keywords?.length) return `${trigger}: ${keywords.join(', ')}`;
  return trigger;
}
