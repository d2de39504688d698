/*
 * Runs the DCA builder's logic on plain variables. Choices and facts are kept in a closure, and
 * `plan` derives the result from both anew at each call, so a plan taken before `act` or `learn`
 * doesn't show their changes.
 */
import type { DcaChoices } from './DcaChoices';
import type { DcaFacts } from './DcaFacts';
import { newDca } from './dcaChoicesOf';
import { type DcaPlan, dcaPlan, fixDca } from './dcaPlan';
import { dcaPresetSettings } from './dcaPresetSettings';

export const BALANCED = dcaPresetSettings({
  id: 'dca_balanced',
  label: 'Balanced',
  description: '',
  config: {
    preset: 'balanced',
    interval: 'weekly',
    so_enabled: true,
    so_count: 5,
    price_deviation_pct: '2',
    step_scale: '1',
    volume_scale: '1.5',
    take_profit_pct: '2.5',
  },
});

/** Buys on a schedule only. */
export const PLAIN = dcaPresetSettings({ id: 'dca_plain', label: 'Plain', description: '', config: {} });

/**
 * At a price of 100, a distance of 2 percent is also 2 in price. Null stands for a fact that isn't
 * known yet.
 */
const FACTS: DcaFacts = {
  exchange: 'bybit',
  presets: [PLAIN, BALANCED],
  price: 100,
  mmr: null,
  atr: null,
  minBuy: null,
  balance: null,
  free: null,
  portfolio: null,
};

/** The DCA builder's form for unit tests, without a screen. */
export function dcaForm(choices: Partial<DcaChoices> = {}, known: Partial<DcaFacts> = {}) {
  let now: DcaChoices = { ...newDca('new'), ...choices };
  let facts = { ...FACTS, ...known };
  const plan = () => dcaPlan(now, facts);
  return {
    plan,
    act(change: (shown: DcaPlan) => Partial<DcaChoices>): void {
      // Taken once before `now` changes, so `fixDca` and `change` see the same plan. Where both
      // set a field, `change` wins.
      const shown = plan();
      now = { ...now, ...fixDca(now, shown), ...change(shown) };
    },
    /** Simulates an answer of the service. */
    learn(answer: Partial<DcaFacts>): void {
      facts = { ...facts, ...answer };
    },
  };
}
