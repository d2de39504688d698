import { useEffect, useRef, useState } from 'react';
import { answerWithin } from '#base/answerWithin';
import { isPositive } from '#base/isPositive';
import { parseSignalMutation } from '#core/data/signals';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { parseSignalText, type SignalFields } from '#engines/orders/parseSignalText';
import type { ParsedSignal } from '#records/signals';

/** Whoever pressed a button to read ten lines does not wait longer. */
const MOST_MS = 4000;

function fromService({ symbol, direction, entry, entries, sl, tps }: Partial<ParsedSignal>): SignalFields {
  const [one, other, ...more] = entries ?? [];
  const isRange = isPositive(one) && isPositive(other) && more.length === 0;
  return {
    pair: symbol || null,
    dir: direction === 'SELL' ? 'short' : 'long',
    entry: isPositive(entry) ? entry : null,
    entryRange: isRange ? [Math.min(one, other), Math.max(one, other)] : null,
    sl: isPositive(sl) ? sl : null,
    tps: (tps ?? []).filter(isPositive),
  };
}

export interface SignalParser {
  readonly isReading: boolean;
  readonly handleSignalParse: (text: string) => void;
  /** An answer that is still on its way comes too late. */
  readonly forget: () => void;
}

/** Reads a pasted signal: the service does, or the client where the service gives no usable answer. */
export function useSignalParser(isShown: boolean, applyParsedSignal: (signal: SignalFields) => void): SignalParser {
  const { runAsync: askService } = useServiceMutation(parseSignalMutation);
  const [isReading, setIsReading] = useState(false);
  /**
   * What is being read. Nothing is once the user has left, so that no late answer takes them to another pair, or turns
   * the direction of the order that they are making meanwhile.
   */
  const wanted = useRef<object>(null);
  const latest = useRef(applyParsedSignal);
  useEffect(() => {
    latest.current = applyParsedSignal;
  });
  useEffect(() => {
    if (!isShown) return;
    return () => {
      wanted.current = null;
      setIsReading(false);
    };
  }, [isShown]);

  function forget(): void {
    wanted.current = null;
    setIsReading(false);
  }

  async function handleSignalParse(text: string): Promise<void> {
    const reading = {};
    wanted.current = reading;
    setIsReading(true);
    const answer = await answerWithin(MOST_MS, askService(text));
    if (wanted.current !== reading) return;
    forget();
    const signal = answer?.ok && answer.parsed ? fromService(answer.parsed) : parseSignalText(text);
    if (signal) latest.current(signal);
  }
  return { isReading, handleSignalParse, forget };
}
