/*
 * Holds the chart colours for each theme as plain hex strings. Keep `bull` and `bear` at six
 * digits, because `drawZones` appends two alpha digits to them.
 */
import type { Theme } from '#ui/theme';

/** Colours of a chart. They are no CSS variables, because `lightweight-charts` takes none. */
export interface ChartPalette {
  readonly bg: string;
  readonly grid: string;
  readonly text: string;
  readonly border: string;
  readonly bull: string;
  readonly bear: string;
  /** Drawings and order lines. */
  readonly userLine: string;
  readonly userLinePreview: string;
  readonly userLineSelected: string;
  readonly liq: string;
}

/**
 * Keyed by `Theme`, so a theme without a palette, or a palette without one of its colours, fails
 * the type check.
 */
export const CHART_THEMES: { readonly [theme in Theme]: ChartPalette } = {
  dark: {
    bg: '#13151f',
    grid: '#353849',
    text: '#8a90a8',
    border: '#353849',
    bull: '#26c66a',
    bear: '#e8553a',
    userLine: '#22d3ee',
    userLinePreview: '#22d3ee',
    userLineSelected: '#f59e0b',
    liq: '#f59e0b',
  },
  light: {
    bg: '#f7f9fb',
    grid: '#dce0e8',
    text: '#626870',
    border: '#dce0e8',
    bull: '#1a9c55',
    bear: '#c94228',
    userLine: '#0891b2',
    userLinePreview: '#0891b2',
    userLineSelected: '#d97706',
    liq: '#d97706',
  },
};
