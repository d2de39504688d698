import { replaceEqualDeep } from '@tanstack/react-query';
import { useCallback, useLayoutEffect, useMemo, useRef, useState } from 'react';

/** A builder's form: what somebody has chosen, and what follows from it. Stands outside of the component. */
export interface PlanOf<Choices, Facts, Plan> {
  /** What the service says about the choices. */
  useFacts(choices: Choices): Facts;
  /** All that fields, chart, question and request read. */
  plan(choices: Choices, facts: Facts): Plan;
  /** What stays as it is shown from the first act on, so that late answers can't change it. */
  fix(choices: Choices, shown: Plan): Partial<Choices>;
}

/** Something that somebody does in a form: what it changes, told by what is shown. */
export type Act<Choices, Plan> = (change: (shown: Plan) => Partial<Choices>) => void;

/**
 * The plan of a builder, and how to change it. What is undefined in the choices follows the preset, the market or the
 * exchange. Parts of the plan that have not changed stay the same objects, and `act` is always the same function.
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
      // Of two acts in one go the second sees what the first has done.
      setChoices((before) => {
        const shown = before === now.choices ? now.plan : form.plan(before, now.facts);
        return { ...before, ...form.fix(before, shown), ...change(shown) };
      });
    },
    [form],
  );
  return { plan, act };
}
