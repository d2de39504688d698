import type { ComponentType } from 'react';

/**
 * What stands on the trading chart, each with a folder of its own: it adds itself to the chart of `useChartScene()` and
 * puts its controls at a place of the layout.
 */
export const LAYERS: readonly ComponentType[] = [];
