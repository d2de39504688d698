import { useCallback, useEffect, useRef, useState } from 'react';
import { saveRiskOverridesMutation } from '#core/data/risk';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { rememberUser } from '#core/session/rememberUser';
import type { OrderTerms } from '#engines/orders/OrderTerms';
import { type Fraction, toDecimalText, toPercent } from '#records/units';

/** The toast says that this is for all orders, because it looks like a choice for the current one. */
const saveForAll = { ...saveRiskOverridesMutation, success: 'aksiBersama.risikoUntukSemua' } as const;

/** Milliseconds until a choice is saved: of several presets in a row, only the last is wanted. */
const SETTLED_MS = 500;

/** A value that the service stores. A choice applies at once; if it can't be saved, the stored value returns. */
function useKept(
  kept: number,
  save: (value: number) => Promise<unknown>,
  delayMs: number,
): readonly [value: number, choose: (value: number) => void, isSaving: boolean] {
  const [chosen, setChosen] = useState<number | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  /** Saves the last choice; null once that has started. */
  const saveNow = useRef<(() => void) | null>(null);
  /** Requests run one after the other, because a slow one must not overwrite a newer choice. */
  const saving = useRef<Promise<unknown>>(Promise.resolve());
  // A change of pair closes the panel. Its last choice is for the next pair too, so it is saved at once.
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
            // The mutation has shown the reason.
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
  return [chosen ?? kept, choose, chosen !== null];
}

export interface RiskChoice {
  readonly risk: Fraction;
  readonly leverage: number;
  /** Whether `risk` may not be stored yet. The service sizes signals and zones with the stored one. */
  readonly isSavingRisk: boolean;
  readonly chooseRisk: (risk: Fraction) => void;
  readonly chooseLeverage: (leverage: number) => void;
}

/** The user's risk and leverage, for all pairs and devices. A choice holds at once, while it is still being saved. */
export function useRiskChoice(stored: Pick<OrderTerms, 'risk' | 'leverage'>): RiskChoice {
  const { runAsync: save } = useServiceMutation(saveForAll);
  const [risk, chooseRisk, isSavingRisk] = useKept(
    Number(stored.risk),
    useCallback((fraction) => save({ risk_pct_per_trade: toDecimalText(toPercent(fraction)) }), [save]),
    SETTLED_MS,
  );
  const [leverage, chooseLeverage] = useKept(
    stored.leverage,
    useCallback((default_leverage) => save({ default_leverage }), [save]),
    0,
  );
  return { risk, leverage, isSavingRisk, chooseRisk, chooseLeverage };
}
