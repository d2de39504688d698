import { useCallback, useEffect, useRef, useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { riskOverridesQuery, saveRiskOverridesMutation } from '#core/data/risk';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { rememberUser } from '#core/session/rememberUser';
import { type Fraction, toDecimalText, toFraction, toPercent } from '#records/units';

const USUAL_RISK: Fraction = 0.01;
const USUAL_LEVERAGE = 10;
/** Here it looks like a choice for the order at hand. */
const saveForAll = { ...saveRiskOverridesMutation, success: 'aksiBersama.risikoUntukSemua' } as const;

/** Somebody who tries the presets one after the other wants only the last. */
const SETTLED_MS = 500;

/** A value that the service keeps. A choice counts at once; when it can't be saved, the kept one comes back. */
function useKept(
  kept: number,
  save: (value: number) => Promise<unknown>,
  delayMs: number,
): readonly [value: number, choose: (value: number) => void] {
  const [chosen, setChosen] = useState<number | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Saves the last choice; null once that is on its way. */
  const saveNow = useRef<(() => void) | null>(null);
  /** One after the other: a choice that arrives late must not take the place of a newer one. */
  const saving = useRef<Promise<unknown>>(Promise.resolve());
  // Whoever goes on to another pair at once has chosen for that one too.
  useEffect(() => () => saveNow.current?.(), []);

  const choose = useCallback(
    (value: number) => {
      const isStillThere = rememberUser();
      async function send(): Promise<void> {
        clearTimeout(timer.current);
        saveNow.current = null;
        saving.current = saving.current
          .then(() => isStillThere() && save(value))
          .catch(() => {
            // The mutation has told the user why.
          });
        await saving.current;
        setChosen((latest) => (latest === value ? null : latest));
      }
      setChosen(value);
      clearTimeout(timer.current);
      timer.current = setTimeout(send, delayMs);
      saveNow.current = send;
    },
    [save, delayMs],
  );
  return [chosen ?? kept, choose];
}

export interface RiskChoice {
  readonly risk: Fraction;
  readonly leverage: number;
  /** Nobody knows the kept ones yet: until then the usual ones stand there. */
  readonly isLoading: boolean;
  readonly chooseRisk: (risk: Fraction) => void;
  readonly chooseLeverage: (leverage: number) => void;
}

/** The user's risk and leverage, for all pairs and devices. */
export function useRiskChoice(): RiskChoice {
  const { data: kept } = useServiceQuery(riskOverridesQuery());
  const { runAsync: save } = useServiceMutation(saveForAll);
  const keptRisk = numberOrNull(kept?.risk_pct_per_trade);
  const [risk, chooseRisk] = useKept(
    Number(keptRisk === null ? USUAL_RISK : toFraction(keptRisk)),
    useCallback((fraction) => save({ risk_pct_per_trade: toDecimalText(toPercent(fraction)) }), [save]),
    SETTLED_MS,
  );
  const [leverage, chooseLeverage] = useKept(
    kept?.default_leverage ?? USUAL_LEVERAGE,
    useCallback((default_leverage) => save({ default_leverage }), [save]),
    0,
  );
  return { risk, leverage, isLoading: kept === undefined, chooseRisk, chooseLeverage };
}
