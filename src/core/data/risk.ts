import { getRiskOverrides, resetRiskOverrides, updateRiskOverrides } from '#core/api/risk';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';

export const riskOverridesQuery = () =>
  defineQuery({
    key: ['profile', 'risk-overrides'],
    fetch: getRiskOverrides,
    staleTime: 60_000,
    // No order is made with another leverage than the user's, so a service that stumbled is asked again.
    poll: (kept) => kept === undefined && 5_000,
  });

export const saveRiskOverridesMutation = defineMutation({
  request: updateRiskOverrides,
  // No order may be sized with the values before, though they can't be asked for anew.
  succeeded(_, saved) {
    queryClient.setQueryData(riskOverridesQuery().queryKey, (before) => before && { ...before, ...saved });
  },
  success: 'aksiBersama.riskOverrideTersimpan',
  invalidates: [['profile', 'risk-overrides']],
  reauth: 'aksiBersama.reauthUbahRisk',
  failure: 'aksiGagal.simpanRisk',
  // Whoever shows the new value meanwhile would else fall back to the old one for a moment.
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
