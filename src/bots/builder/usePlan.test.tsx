// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { type Act, type PlanOf, usePlan } from './usePlan';

interface Choices {
  readonly pair: string;
  readonly size: number | undefined;
  readonly preset: number | undefined;
}
interface Plan {
  readonly pair: string;
  readonly size: number;
  readonly preset: number;
  readonly levels: readonly number[];
}

/** Preset that the service currently returns. */
let preset = 1;

/**
 * `levels` is a new array on each call of `plan`, so a test can tell whether `usePlan` keeps the
 * old object when the contents are equal.
 */
const FORM: PlanOf<Choices, { readonly preset: number }, Plan> = {
  useFacts: () => ({ preset }),
  plan(choices, facts) {
    const used = choices.preset ?? facts.preset;
    return { pair: choices.pair, size: choices.size ?? used * 10, preset: used, levels: [used, used + 1] };
  },
  // Fixes the preset alone. A size that was never set stays undefined and goes on following the
  // fixed preset.
  fix: (_, shown) => ({ preset: shown.preset }),
};

const plans: Plan[] = [];
const acts = new Set<Act<Choices, Plan>>();

function Form() {
  const { plan, act } = usePlan(FORM, (): Choices => ({ pair: 'BTC', size: undefined, preset: undefined }));
  plans.push(plan);
  acts.add(act);
  return null;
}

test('a form follows the service until the first change, and then only the user', async () => {
  const { show } = await draw(<Form />);
  const first = plans.at(-1);
  preset = 2;
  await show(<Form />);
  expect(plans.at(-1)).toEqual({ pair: 'BTC', size: 20, preset: 2, levels: [2, 3] });

  // The second of two changes before a render builds on the first.
  const [change] = acts;
  // Adds one to the size it is shown. The first call sees 20 and sets 21; the second must see 21,
  // not the rendered 20, to reach 22.
  const more = (shown: Plan) => ({ size: shown.size + 1 });
  await act(async () => {
    change?.(more);
    change?.(more);
  });
  // The first change has fixed the preset at 2, so this new answer must not reach the plan.
  preset = 3;
  await show(<Form />);
  expect(plans.at(-1)).toEqual({ pair: 'BTC', size: 22, preset: 2, levels: [2, 3] });

  const before = plans.at(-1)?.levels;
  await act(async () => change?.(() => ({ pair: 'ETH' })));
  expect(plans.at(-1)?.pair).toBe('ETH');
  expect(plans.at(-1)?.levels).toBe(before);
  expect(first?.levels).not.toBe(before);
  // The set gathers `act` from every render, so a size of one proves that its identity held.
  expect(acts.size).toBe(1);
});
