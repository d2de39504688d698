import { numberOrNull } from '#base/numberOrNull';
import { getRiskOverrides, resetRiskOverrides, updateRiskOverrides } from '#core/api/risk';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import type { RiskOverrides } from '#records/risk';
import { type Fraction, type Percent, toFraction } from '#records/units';

/** Risk per trade, in percent of the balance, and leverage of users who have chosen none. */
export const USUAL_RISK: Percent = 1;
export const USUAL_LEVERAGE = 10;

/** Risk per trade, with which the service sizes signals and zones. */
export const riskOf = (own: RiskOverrides | undefined): Fraction =>
  toFraction(numberOrNull(own?.risk_pct_per_trade) ?? USUAL_RISK);

export const riskOverridesQuery = () =>
  defineQuery({
    key: ['profile', 'risk-overrides'],
    fetch: getRiskOverrides,
    staleTime: 60_000,
    // No order may use another leverage than the user's, so this is polled until it is loaded.
    poll: (kept) => kept === undefined && 5_000,
  });

export const saveRiskOverridesMutation = defineMutation({
  request: updateRiskOverrides,
  // No order may be sized with the old values, even if the refetch fails.
  succeeded(_, saved) {
    queryClient.setQueryData(riskOverridesQuery().queryKey, (before) => before && { ...before, ...saved });
  },
  success: 'aksiBersama.riskOverrideTersimpan',
  invalidates: [['profile', 'risk-overrides']],
  reauth: 'aksiBersama.reauthUbahRisk',
  failure: 'aksiGagal.simpanRisk',
  // Otherwise a screen with the new value would fall back to the old one for a moment.
  waits: true,
});

export const resetRiskOverridesMutation = defineMutation({
  oneAtATime: () => 'all',
  request: resetRiskOverrides,
  success: 'aksiBersama.riskOverrideDireset',
  invalidates: [['profile', 'risk-overrides']],
  reauth: 'aksiBersama.reauthResetRisk',
  failure: 'aksiGagal.resetRisk',
});
