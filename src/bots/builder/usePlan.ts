import { replaceEqualDeep } from '@tanstack/react-query';
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';

/**
 * Describes a builder's form: the user's choices, and the plan that follows from them. Defined outside of the
 * component.
 */
export interface PlanOf<Choices, Facts, Plan> {
  /** Reads what the service knows about the choices. */
  useFacts(choices: Choices): Facts;
  /** Works out everything that fields, chart, question and request need. */
  plan(choices: Choices, facts: Facts): Plan;
  /** Choices to fix at their shown values from the first change on, so that late answers can't alter them. */
  fix(choices: Choices, shown: Plan): Partial<Choices>;
}

/** Changes choices. `change` gets the plan that the user sees. */
export type Act<Choices, Plan> = (change: (shown: Plan) => Partial<Choices>) => void;

/**
 * Plan of a builder's form, and `act` to change it. Undefined choices follow the preset, the market or the exchange.
 * `act` and unchanged parts of the plan stay the same objects.
 */
export function usePlan<Choices extends object, Facts, Plan>(
  form: PlanOf<Choices, Facts, Plan>,
  first: () => Choices,
): { readonly plan: Plan; readonly act: Act<Choices, Plan> } {
  const [choices, setChoices] = useState(first);
  const facts = form.useFacts(choices);
  const last = useRef<{ readonly choices: Choices; readonly facts: Facts; readonly plan: Plan } | null>(null);
  const plan = useMemo<Plan>(
    () => replaceEqualDeep(last.current?.plan, form.plan(choices, facts)),
    [form, choices, facts],
  );
  useLayoutEffect(() => {
    last.current = { choices, facts, plan };
  }, [choices, facts, plan]);

  const act = useCallback<Act<Choices, Plan>>(
    (change) => {
      const now = last.current;
      if (!now) return;
      // `before` includes earlier changes that are not rendered yet.
      setChoices((before) => {
        const shown = before === now.choices ? now.plan : form.plan(before, now.facts);
        return { ...before, ...form.fix(before, shown), ...change(shown) };
      });
    },
    [form],
  );
  return { plan, act };
}
