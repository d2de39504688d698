/*
 * Lists the filter tabs for alerts and the badge colours of each type. The tabs also serve as the
 * table from alert type to text key.
 */
import type { AlertType } from '#records/alerts';

interface AlertTab {
  readonly id: 'all' | AlertType;
  readonly labelKey: string;
}

const ALL: AlertTab = { id: 'all', labelKey: 'dash.alertTabAll' };

/** Types of alerts by which the dashboard's list can be filtered. */
export const DASH_ALERT_TABS: readonly AlertTab[] = [
  ALL,
  { id: 'price', labelKey: 'dash.alertTabPrice' },
  { id: 'zone', labelKey: 'dash.alertTabZone' },
  { id: 'news', labelKey: 'dash.alertTabNews' },
  { id: 'proximity', labelKey: 'dash.alertTabProximity' },
];

/**
 * An unknown type falls back to the key of the "all" tab.
 */
export const alertTypeKey = (type: string): string => (DASH_ALERT_TABS.find(({ id }) => id === type) ?? ALL).labelKey;

interface BadgeColors {
  readonly background: string;
  readonly color: string;
}

/**
 * Keyed by every alert type, so a new type does not compile without colours. Each background is
 * the text colour at 14% opacity.
 */
export const ALERT_TYPE_COLORS: { readonly [Type in AlertType]: BadgeColors } = {
  price: { background: 'rgba(34,211,238,0.14)', color: '#22d3ee' },
  zone: { background: 'rgba(245,158,11,0.14)', color: '#f59e0b' },
  news: { background: 'rgba(167,139,250,0.14)', color: '#a78bfa' },
  proximity: { background: 'rgba(34,197,94,0.14)', color: '#22c55e' },
};
