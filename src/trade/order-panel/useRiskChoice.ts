import { riskOf, riskOverridesQuery, saveRiskOverridesMutation, USUAL_LEVERAGE } from '#core/data/risk';
import { defineForm } from '#core/forms/defineForm';
import { formDesk } from '#core/forms/formDesk';
import { useRecordForm } from '#core/forms/useRecordForm';
import type { RiskOverrides } from '#records/risk';
import { type Fraction, toDecimalText, toPercent } from '#records/units';

const NONE: Required<Pick<RiskOverrides, 'risk_pct_per_trade' | 'default_leverage'>> = {
  risk_pct_per_trade: null,
  default_leverage: null,
};

const riskForm = defineForm({
  name: 'order risk',
  query: riskOverridesQuery(),
  read: (stored) => stored,
  empty: NONE,
  // The toast says that this is for all orders, because it looks like a choice for the current one.
  save: { ...saveRiskOverridesMutation, success: 'aksiBersama.risikoUntukSemua' },
  // Of several presets in a row, only the last is wanted.
  afterMs: 500,
});
const { change, save } = formDesk(riskForm);

const chooseRisk = (risk: Fraction) => change({ risk_pct_per_trade: toDecimalText(toPercent(risk)) });

function chooseLeverage(leverage: number): void {
  change({ default_leverage: leverage });
  save();
}

export interface RiskChoice {
  readonly risk: Fraction;
  readonly leverage: number;
  /** Whether the last choice may not be stored yet. The service sizes signals and zones with the stored risk. */
  readonly isSaving: boolean;
  readonly chooseRisk: (risk: Fraction) => void;
  readonly chooseLeverage: (leverage: number) => void;
}

/** The user's risk and leverage, for all pairs and devices. A choice holds at once, while it is still being saved. */
export function useRiskChoice(): RiskChoice {
  const { values, state } = useRecordForm(riskForm);
  return {
    risk: riskOf(values),
    leverage: values.default_leverage ?? USUAL_LEVERAGE,
    // No change is left when the stored value is chosen again, but an earlier choice may still be on its way.
    isSaving: state === 'saving',
    chooseRisk,
    chooseLeverage,
  };
}
