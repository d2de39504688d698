import { isObject, type JsonObject, parseJson } from '#base/jsonText';
import type { UnixMs } from '#records/units';
import type { Indicator, NumberSetting, OscBand, Setting, Settings } from './Indicator';
import { INDICATORS } from './indicators';
import { normalizeOscBand } from './oscBands';

export const LINE_STYLES = ['solid', 'dashed', 'dotted'] as const;
export const LINE_WIDTHS = [1, 2, 3, 4] as const;

/** Settings of an indicator, or of one line of a list. */
export interface IndicatorEntry {
  readonly id: string;
  readonly settings: Settings;
  /** Width and style of all its lines. Missing until the user chooses; each line then has its own default. */
  readonly width?: (typeof LINE_WIDTHS)[number];
  readonly lineStyle?: (typeof LINE_STYLES)[number];
  readonly band?: OscBand;
  /** The stored record, with fields that another version may have added. */
  readonly stored?: JsonObject;
}

/** Entries by the keys of the indicators. All but the lists have exactly one. */
export type IndicatorConfig = { readonly [key: string]: readonly IndicatorEntry[] };

/** Brings a number within the limits of its setting, in forms and in stored settings alike. */
export function settleNumber({ min, max = Number.POSITIVE_INFINITY, step, orElse }: NumberSetting, value: number) {
  const number = step ? value : Math.trunc(value);
  return number === 0 || !Number.isFinite(number) ? orElse : Math.min(max, Math.max(min, number));
}

const COLOR = /^(#([\da-f]{3}){1,2}|[a-z]+)$/i;

function readSetting(setting: Setting, stored: unknown): number | string {
  if ('orElse' in setting) {
    const number = typeof stored === 'string' && stored !== '' ? Number(stored) : stored;
    return typeof number === 'number' && Number.isFinite(number) ? settleNumber(setting, number) : setting.is;
  }
  if (typeof stored !== 'string') return setting.is;
  return (setting.choices ? Object.hasOwn(setting.choices, stored) : COLOR.test(stored)) ? stored : setting.is;
}

function readEntry(indicator: Indicator, stored: JsonObject, id: string): IndicatorEntry {
  const fields = Object.entries(indicator.settings);
  return {
    id,
    settings: Object.fromEntries(fields.map(([field, setting]) => [field, readSetting(setting, stored[field])])),
    width: LINE_WIDTHS.find((width) => width === stored.width),
    lineStyle: LINE_STYLES.find((style) => style === stored.lineStyle),
    band: indicator.band && normalizeOscBand(stored.band, indicator.band),
    stored,
  };
}

const firstId = ({ key }: Indicator) => `${key}1`;

export const defaultEntries = (indicator: Indicator): readonly IndicatorEntry[] => [
  readEntry(indicator, {}, firstId(indicator)),
];

function readEntries(indicator: Indicator, stored: unknown): readonly IndicatorEntry[] {
  if (!indicator.isList) return [readEntry(indicator, isObject(stored) ? stored : {}, firstId(indicator))];
  const lines = Array.isArray(stored) ? stored.filter(isObject) : [];
  const sound = lines.flatMap((line) =>
    typeof line.id === 'string' && typeof line.period === 'number' && typeof line.color === 'string'
      ? [readEntry(indicator, line, line.id)]
      : [],
  );
  if (sound.length > 0) return sound;
  // Older versions stored a single line instead of a list.
  const single = isObject(stored) && typeof stored.period === 'number' ? stored : {};
  return [readEntry(indicator, single, firstId(indicator))];
}

/** Reads stored settings. Missing and damaged ones get their default. */
export function readIndicatorConfig(text: string | null): IndicatorConfig {
  const parsed = parseJson(text);
  const stored = isObject(parsed) ? parsed : {};
  return Object.fromEntries(
    INDICATORS.map((indicator) => [indicator.key, readEntries(indicator, stored[indicator.key])]),
  );
}

export function writeIndicatorConfig(config: IndicatorConfig): string {
  const stored = INDICATORS.map(({ key, isList }) => {
    const entries = (config[key] ?? []).map((entry) => {
      const { width, lineStyle, band } = entry;
      return { ...entry.stored, ...(isList && { id: entry.id }), ...entry.settings, width, lineStyle, band };
    });
    return [key, isList ? entries : entries[0]];
  });
  return JSON.stringify(Object.fromEntries(stored));
}

/** Adds a line with the settings of the last one. */
export function addMaLine(
  indicator: Indicator,
  lines: readonly IndicatorEntry[],
  now: UnixMs,
): readonly IndicatorEntry[] {
  const settings = lines.at(-1)?.settings ?? defaultEntries(indicator)[0]?.settings ?? {};
  return [...lines, { id: `${indicator.key}-${now.toString(36)}-${lines.length}`, settings }];
}
