import { useEffect, useRef, useState } from 'react';
import { answerWithin } from '#base/answerWithin';
import { isPositive } from '#base/isPositive';
import { parseSignalMutation } from '#core/data/signals';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { parseSignalText, type SignalFields } from '#engines/orders/parseSignalText';
import type { ParsedSignal } from '#records/signals';
import { toDecimalText, toDirection } from '#records/units';

/** Milliseconds to wait for the service before the client reads the signal itself. */
const MOST_MS = 4000;

/** Fills gaps in the service's answer with what the client has read in the text. */
function withAnswer(own: SignalFields, { symbol, direction, entry, entries, sl, tps }: Partial<ParsedSignal>) {
  const ends = entries?.length === 2 ? entries : [entry];
  const written = (prices: readonly (number | null | undefined)[]) =>
    prices.filter(isPositive).map((price) => toDecimalText(price));
  const read = { entries: written(ends).sort((a, b) => Number(a) - Number(b)), targets: written(tps ?? []) };
  return {
    pair: symbol || own.pair,
    dir: direction ? toDirection(direction) : (own.dir ?? 'long'),
    entries: read.entries.length > 0 ? read.entries : own.entries,
    stop: written([sl])[0] ?? own.stop,
    targets: read.targets.length > 0 ? read.targets : own.targets,
  } satisfies SignalFields;
}

export interface SignalParser {
  readonly isReading: boolean;
  readonly handleSignalParse: (text: string) => void;
  /** Ignores an answer that is still loading. */
  readonly forget: () => void;
}

/** Reads a pasted signal: by the service, or by the client if the service gives no usable answer. */
export function useSignalParser(isShown: boolean, applyParsedSignal: (signal: SignalFields) => void): SignalParser {
  const { runAsync: askService } = useServiceMutation(parseSignalMutation);
  const [isReading, setIsReading] = useState(false);
  /**
   * Marks the reading whose answer counts; null once the user has left. A late answer must not take them to another
   * pair, or turn the direction of an order that they are making meanwhile.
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
    const own = parseSignalText(text);
    latest.current(answer?.ok && answer.parsed ? withAnswer(own, answer.parsed) : own);
  }
  return { isReading, handleSignalParse, forget };
}
