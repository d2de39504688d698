import { isObject, type JsonObject, parseJson } from '#base/jsonText';

export interface FibLevel {
  /** A fraction: 0.618 is 61.8 %. */
  readonly pct: number;
  readonly color: string;
  readonly visible: boolean;
}

export interface FibConfig {
  readonly levels: readonly FibLevel[];
  /**
   * Where level lines end. `anchor`: at the outermost points. `right`: at the right edge. `full`: at both edges of the
   * chart.
   */
  readonly lineExtend: 'anchor' | 'right' | 'full';
  readonly lineStyle: 'solid' | 'dashed';
  /** 1 to 4 pixels. */
  readonly lineWidth: number;
  readonly showLabels: boolean;
}

/** Settings for all retracements and for all extensions. */
export interface FibConfigs {
  readonly fibonacci: FibConfig;
  readonly fibext: FibConfig;
}

export const FIB_LINE_WIDTHS = [1, 2, 3, 4] as const;

const withLevels = (colors: readonly (readonly [pct: number, color: string])[]): FibConfig => ({
  levels: colors.map(([pct, color]) => ({ pct, color, visible: true })),
  lineExtend: 'anchor',
  lineStyle: 'solid',
  lineWidth: 2,
  showLabels: true,
});

export const FIB_DEFAULT_CONFIG = withLevels([
  [0, '#94a3b8'],
  [0.236, '#ef4444'],
  [0.382, '#f97316'],
  [0.5, '#facc15'],
  [0.618, '#22c55e'],
  [0.786, '#3b82f6'],
  [1, '#94a3b8'],
  [1.618, '#a855f7'],
]);

export const FIBEXT_DEFAULT_CONFIG = withLevels([
  [0, '#94a3b8'],
  [0.382, '#ef4444'],
  [0.5, '#facc15'],
  [0.618, '#22c55e'],
  [1, '#94a3b8'],
  [1.618, '#a855f7'],
  [2.618, '#3b82f6'],
]);

/** Whole pixels from 1 to 4; 2 if `value` is not a number. */
export function clampLineWidth(value: unknown): number {
  const width = Number(value);
  return Number.isFinite(width) ? Math.min(4, Math.max(1, Math.round(width))) : 2;
}

const isLevel = (level: unknown): level is FibLevel & JsonObject =>
  isObject(level) &&
  Number.isFinite(level.pct) &&
  typeof level.color === 'string' &&
  typeof level.visible === 'boolean';

const EXTENDS = ['anchor', 'right', 'full'] as const;

/** Reads stored settings. Damaged levels are left out; if none is left, `orElse` applies. */
export function readFibConfig(text: string | null, orElse: FibConfig): FibConfig {
  const stored = parseJson(text);
  const levels = isObject(stored) && Array.isArray(stored.levels) ? stored.levels.filter(isLevel) : [];
  if (!isObject(stored) || levels.length === 0) return orElse;
  return {
    levels: levels.map(({ pct, color, visible }) => ({ pct, color, visible })),
    lineExtend: EXTENDS.find((extend) => extend === stored.lineExtend) ?? orElse.lineExtend,
    lineStyle: stored.lineStyle === 'dashed' ? 'dashed' : 'solid',
    lineWidth: clampLineWidth(stored.lineWidth),
    showLabels: stored.showLabels !== false,
  };
}
