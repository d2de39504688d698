import { adx } from './adx';
import { atr } from './atr';
import { bollinger } from './bollinger';
import { cci } from './cci';
import { ema } from './ema';
import type { Indicator } from './Indicator';
import { macd } from './macd';
import { obv } from './obv';
import { pivots } from './pivots';
import { rsi } from './rsi';
import { sma } from './sma';
import { stochastic } from './stochastic';
import { volumeProfileIndicator } from './volumeProfile';
import { vwap } from './vwap';
import { williamsR } from './williamsR';

/** All indicators, in the order of the chart's menu. A new one is a file of its own and a line here. */
export const INDICATORS: readonly Indicator[] = [
  ema,
  sma,
  rsi,
  atr,
  bollinger,
  vwap,
  macd,
  stochastic,
  volumeProfileIndicator,
  pivots,
  cci,
  williamsR,
  adx,
  obv,
];
