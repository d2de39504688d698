/*
 * Draws a row of choices and the sample chosen, keeping the choice in the address parameter
 * "mode".
 */
import type { ReactNode } from 'react';
import { useSearchParamState } from '#base/useSearchParamState';
import { MarketWSProvider } from '#core/realtime/MarketWSProvider';
import { Segmented } from '#ui/Segmented';

interface ModesProps {
  readonly first: string;
  /**
   * Keys serve as address values and as labels. A mode in the address that isn't a key here finds
   * no sample, and nothing is drawn below the choices.
   */
  readonly samples: Readonly<Record<string, ReactNode>>;
}

/** Shows one of several samples: the one that the address names. */
export function Modes({ first, samples }: ModesProps) {
  const [mode, setMode] = useSearchParamState('mode', first);
  return (
    <MarketWSProvider>
      <Segmented
        label="Mode"
        value={mode}
        onChange={setMode}
        segments={Object.keys(samples).map((value) => ({ value, label: value }))}
      />
      {samples[mode]}
    </MarketWSProvider>
  );
}
