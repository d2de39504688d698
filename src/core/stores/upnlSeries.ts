import { isObject, parseJson } from '#base/jsonText';
import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import type { UnixMs } from '#records/units';

/** Unrealised PnL of all positions and bots at one time, in dollars. */
export interface UpnlPoint {
  readonly t: UnixMs;
  readonly v: number;
}

type UpnlSeries = readonly UpnlPoint[];

const UPNL_SERIES_KEY_PREFIX = 'deret_upnl_hidup';
const UPNL_SERIES_MAX_POINTS = 360;
/** Until a point is this old, newer values replace it. */
const UPNL_SERIES_MERGE_MS = 20_000;
const EMPTY_UPNL_SERIES: UpnlSeries = [];

const upnlSeriesKey = (userId: string) => `${UPNL_SERIES_KEY_PREFIX}:${userId}`;

/**
 * The last series that was returned, by user. It is used if storage fails, and keeps an unchanged series the same list.
 */
const lastUpnlSeries = new Map<string, { readonly text: string; readonly series: UpnlSeries }>();

/** Deletes the series of all users. */
export function forgetUpnlSeries(): void {
  lastUpnlSeries.clear();
  for (const key of safeKeys()) {
    if (key.startsWith(UPNL_SERIES_KEY_PREFIX)) safeRemoveItem(key);
  }
}

onUserChange('live uPnL', forgetUpnlSeries);

const isPoint = (entry: unknown): entry is UpnlPoint =>
  isObject(entry) && Number.isFinite(entry.t) && Number.isFinite(entry.v);

function loadUpnlSeries(userId: string): UpnlSeries {
  const last = lastUpnlSeries.get(userId);
  const text = safeGetItem(upnlSeriesKey(userId));
  const stored = text === last?.text ? undefined : parseJson(text);
  if (text === null || stored === undefined) return last?.series ?? EMPTY_UPNL_SERIES;
  const series = Array.isArray(stored) ? stored.filter(isPoint) : EMPTY_UPNL_SERIES;
  lastUpnlSeries.set(userId, { text, series });
  return series;
}

function saveUpnlSeries(userId: string, series: UpnlSeries): UpnlSeries {
  const text = JSON.stringify(series);
  lastUpnlSeries.set(userId, { text, series });
  // Full storage would keep the old copy, which takes precedence over the one in memory.
  safeRemoveItem(upnlSeriesKey(userId));
  safeSetItem(upnlSeriesKey(userId), text);
  return series;
}

function clearUpnlSeries(userId: string): UpnlSeries {
  lastUpnlSeries.delete(userId);
  safeRemoveItem(upnlSeriesKey(userId));
  return EMPTY_UPNL_SERIES;
}

/**
 * Adds the current value to the user's series, and returns the series: the same list as before if nothing has changed.
 * Without a position or bot (`active` is false) the series is deleted.
 */
export function appendUpnlPoint(userId: string, value: number, active: boolean, now: UnixMs = Date.now()): UpnlSeries {
  if (!active) return clearUpnlSeries(userId);
  const series = loadUpnlSeries(userId);
  const last = series.at(-1);
  if (!Number.isFinite(value)) return series;
  if (!last || Number(now) - Number(last.t) >= UPNL_SERIES_MERGE_MS) {
    return saveUpnlSeries(userId, [...series, { t: now, v: value }].slice(-UPNL_SERIES_MAX_POINTS));
  }
  return last.v === value ? series : saveUpnlSeries(userId, [...series.slice(0, -1), { t: last.t, v: value }]);
}
