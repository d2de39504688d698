import { useStore } from 'zustand';
import { createStore, type StoreApi } from '#base/createStore';
import { isObject, parseJson } from '#base/jsonText';
import { oneOfEach } from '#base/oneOfEach';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { withOwnChanges } from '#base/withOwnChanges';
import { slotKey } from '#charting/slotKey';
import type { ChartSlot } from '#core/stores/replayStore';
import type { Theme } from '#ui/theme';

export type SessionName = 'Tokyo' | 'London' | 'NewYork';

export interface ChartSettings {
  readonly cursor: 'cross' | 'dot' | 'arrow';
  /** Price and time beside the pointer. */
  readonly hasTooltip: boolean;
  readonly type: 'candle' | 'heikin_ashi';
  readonly sessions: { readonly [name in SessionName]: boolean };
  readonly hasGrid: boolean;
  readonly hasVolume: boolean;
  readonly scale: 'normal' | 'log' | 'percent';
  /** Forgotten when the page reloads. */
  readonly isInverted: boolean;
  /** Null while the chart has the application's theme. */
  readonly theme: Theme | null;
}

const SCALES = ['normal', 'log', 'percent'] as const;

/** Stored values may be damaged, or older than the setting. */
function readSettings(slot: ChartSlot): ChartSettings {
  const stored = (key: string) => safeGetItem(slotKey(key, slot));
  const cursor = stored('chart:cursor-mode');
  const theme = stored('chart:theme');
  const sessions = parseJson(stored('chart:sessions'));
  // Earlier versions had one switch for all sessions.
  const hasSession = (name: SessionName) => sessions === 1 || (isObject(sessions) && sessions[name] === true);
  // Not kept, because a forgotten inverted scale is misleading.
  safeRemoveItem(slotKey('chart:scale-invert', slot));
  return {
    cursor: cursor === 'dot' || cursor === 'arrow' ? cursor : 'cross',
    hasTooltip: stored('chart:cursor-tooltip') !== '0',
    type: stored('chart:type') === 'heikin_ashi' ? 'heikin_ashi' : 'candle',
    sessions: { Tokyo: hasSession('Tokyo'), London: hasSession('London'), NewYork: hasSession('NewYork') },
    hasGrid: stored('chart:grid') !== '0',
    hasVolume: stored('chart:show-volume') !== '0',
    scale: SCALES[Number(stored('chart:scale-mode') ?? 0)] ?? 'normal',
    isInverted: false,
    theme: theme === 'light' || theme === 'dark' ? theme : null,
  };
}

const oneOrZero = (isOn: boolean) => (isOn ? '1' : '0');

function writeSettings(slot: ChartSlot, settings: ChartSettings): void {
  const store = (key: string, text: string) => safeSetItem(slotKey(key, slot), text);
  store('chart:cursor-mode', settings.cursor);
  store('chart:cursor-tooltip', oneOrZero(settings.hasTooltip));
  store('chart:type', settings.type);
  store('chart:sessions', JSON.stringify(settings.sessions));
  store('chart:grid', oneOrZero(settings.hasGrid));
  store('chart:show-volume', oneOrZero(settings.hasVolume));
  store('chart:scale-mode', String(SCALES.indexOf(settings.scale)));
  if (settings.theme) store('chart:theme', settings.theme);
}

/** Users set prices by the lines on a form's chart, so its scale must show prices. */
const PLAIN = { type: 'candle', scale: 'normal', isInverted: false } as const;

/**
 * View settings of each chart of the double layout, stored on the device. Charts in forms start with those of the main
 * chart, except for scale, candle type and theme, and store nothing.
 */
export const chartSettings = oneOfEach((slot: ChartSlot): StoreApi<ChartSettings> => {
  if (slot === 'form') {
    return createStore({ name: 'chart in a form' }, () => ({ ...readSettings('utama'), ...PLAIN, theme: null }));
  }
  const store = createStore<ChartSettings>({ name: slotKey('chart', slot) }, () => readSettings(slot));
  writeSettings(slot, store.getState());
  store.subscribe((now, before) => writeSettings(slot, withOwnChanges(readSettings(slot), now, before)));
  return store;
});

export const useChartSettings = (slot: ChartSlot): ChartSettings => useStore(chartSettings(slot));

/** Gives the next chart in a form plain candles again. */
export const resetFormChart = () => chartSettings('form').setState(PLAIN);
