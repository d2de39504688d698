import { useState } from 'react';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import type { ChartSlot } from '#core/stores/replayStore';

const SHOWN_KEY = 'trade:dua-chart';
const SYMBOL_KEY = 'trade:sym-kedua';
const USUAL_SYMBOL = 'BTCUSDT';

export interface SecondChart {
  readonly isShown: boolean;
  readonly symbol: string;
  /** The chart whose pair is traded. Remembered while there is only one chart. */
  readonly tradedSlot: ChartSlot;
  readonly show: (isShown: boolean) => void;
  readonly setSymbol: (symbol: string) => void;
  readonly trade: (slot: ChartSlot) => void;
}

/** The second of two charts. Whether it is shown, and its pair, are stored on the device. */
export function useSecondChart(): SecondChart {
  const [isShown, setIsShown] = useState(() => safeGetItem(SHOWN_KEY) === '1');
  const [symbol, setSymbol] = useState(() => safeGetItem(SYMBOL_KEY) || USUAL_SYMBOL);
  const [slot, setSlot] = useState<ChartSlot>('utama');
  return {
    isShown,
    symbol,
    tradedSlot: isShown ? slot : 'utama',
    show(next) {
      setIsShown(next);
      safeSetItem(SHOWN_KEY, next ? '1' : '0');
    },
    setSymbol(next) {
      setSymbol(next);
      safeSetItem(SYMBOL_KEY, next);
    },
    trade: setSlot,
  };
}
