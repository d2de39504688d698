import { useStore } from 'zustand';
import { createStore, type StoreApi } from '#base/createStore';
import { isObject, parseJson } from '#base/jsonText';
import { oneOfEach } from '#base/oneOfEach';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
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
  /** Lasts until the page is loaded again. */
  readonly isInverted: boolean;
  /** Null while the chart follows the application. */
  readonly theme: Theme | null;
}

const SCALES = ['normal', 'log', 'percent'] as const;

/** What is stored may be damaged, or older than the setting. */
function readSettings(slot: ChartSlot): ChartSettings {
  const stored = (key: string) => safeGetItem(slotKey(key, slot));
  const cursor = stored('chart:cursor-mode');
  const theme = stored('chart:theme');
  const sessions = parseJson(stored('chart:sessions'));
  // Once there was one switch for all of them.
  const hasSession = (name: SessionName) => sessions === 1 || (isObject(sessions) && sessions[name] === true);
  // An inverted scale that one has forgotten misleads.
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

/** Whoever sets a price by a line of theirs must read it as a price. */
const PLAIN = { type: 'candle', scale: 'normal', isInverted: false } as const;

/**
 * The view settings of one chart of the double layout. They outlive the chart, and stay on the device. Charts in forms
 * begin with those of the main chart, but for its scale, its kind of candles and its theme, and store nothing.
 */
export const chartSettings = oneOfEach((slot: ChartSlot): StoreApi<ChartSettings> => {
  if (slot === 'form') {
    return createStore({ name: 'chart in a form' }, () => ({ ...readSettings('utama'), ...PLAIN, theme: null }));
  }
  const store = createStore<ChartSettings>({ name: slotKey('chart', slot) }, () => readSettings(slot));
  writeSettings(slot, store.getState());
  store.subscribe((settings) => writeSettings(slot, settings));
  return store;
});

export const useChartSettings = (slot: ChartSlot): ChartSettings => useStore(chartSettings(slot));

/** The next form begins with plain candles again. */
export const resetFormChart = () => chartSettings('form').setState(PLAIN);
