/*
 * Puts the backtest and breaker panels into a builder page, with local state in place of a real
 * bot. Breaker values go down to the panel and come back as partial changes, which are merged
 * here. The stop loss is kept apart from them, because the page's obstacle depends on it too.
 * Deploying runs an empty function.
 */
import { useCallback, useState } from 'react';
import { BacktestPanel } from '#bots/builder/BacktestPanel';
import { BreakerPanel } from '#bots/builder/BreakerPanel';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { useBacktest } from '#bots/builder/useBacktest';
import type { BreakerValues } from '#engines/bots/BreakerValues';
import { DialedField } from '#ui/DialedField';
import { gridBacktest } from './calls/sampleBodies';

const FIRST: BreakerValues = {
  maxDD: 18,
  maxDDAction: 'close',
  dailyLossMode: 'usd',
  dailyLoss: 20,
  dailyLossPct: 5,
  capLock: 252,
};

/** Parts that the builders of grid and DCA bots share. */
export default function BotPartsPage() {
  const [values, setValues] = useState(FIRST);
  // 0 stands for no stop: it brings up the obstacle, shows "None" and makes `isStopSet` false.
  const [stop, setStop] = useState(5);
  // Merges into the latest state, not into the values of this render, so that two changes in a row
  // both survive. The function stays the same across renders.
  const change = useCallback(
    (changed: Partial<BreakerValues>) => setValues((before) => ({ ...before, ...changed })),
    [],
  );
  const backtest = useBacktest(gridBacktest);
  return (
    <BuilderPage
      summary="Balanced"
      send={{ label: 'Deploy', isBusy: false, run: () => undefined }}
      obstacle={stop ? null : { text: 'There is no stop loss' }}
      refusal={{ error: null, fallback: '' }}
      exchange="bybit"
    >
      <div className="build">
        <BacktestPanel backtest={backtest} />
        <BreakerPanel
          values={values}
          onChange={change}
          capLock={{ min: 10, max: 280, balance: 280.5 }}
          avgFullDdPct={12}
          worstLossUsd={46}
          hardStop={
            <DialedField
              label="Hard stop loss"
              help="From the average entry"
              min={0}
              max={90}
              value={stop}
              onChange={setStop}
            >
              {stop ? `−${stop}%` : 'None'}
            </DialedField>
          }
          isStopSet={stop > 0}
        />
      </div>
    </BuilderPage>
  );
}
