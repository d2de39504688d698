import type { ComponentType } from 'react';
import { ChartName } from './data/ChartName';
import { LiveCandles } from './data/LiveCandles';
import { Volume } from './data/Volume';
import { ChartDrawings } from './drawings/ChartDrawings';
import { ChartIndicators } from './indicators/ChartIndicators';
import { ChartKeys } from './layout/ChartKeys';
import { ChartSurroundings } from './layout/ChartSurroundings';
import { ChartToolbar } from './layout/ChartToolbar';
import { GivenLines } from './lines/GivenLines';
import { TradeLines } from './lines/TradeLines';
import { FillMarks } from './marks/FillMarks';
import { Liquidations } from './marks/Liquidations';
import { ChartPractice } from './practice/ChartPractice';
import { ChartReplay } from './replay/ChartReplay';
import { Sessions } from './sessions/Sessions';
import { SignalMenu } from './signals/SignalMenu';
import { ChartZones } from './zones/ChartZones';

/** Layers that are drawn first. */
export const CANDLES: readonly ComponentType[] = [LiveCandles, Volume];

/**
 * All other layers of the trading chart, each in a folder of its own. A layer adds itself to the chart of
 * `useChartScene()` and puts its controls at a place of the layout.
 */
export const LAYERS: readonly ComponentType[] = [
  ChartName,
  ChartKeys,
  ChartToolbar,
  ChartSurroundings,
  Sessions,
  ChartIndicators,
  SignalMenu,
  ChartZones,
  TradeLines,
  GivenLines,
  FillMarks,
  Liquidations,
  ChartDrawings,
  ChartReplay,
  ChartPractice,
];
