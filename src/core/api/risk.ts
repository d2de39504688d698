/*
 * Reads, changes and resets the user's risk overrides. The three share one address, and the method
 * decides what happens.
 */
import type { RiskOverrides } from '#records/risk';
import { callService, type Token } from './callService';

export const getRiskOverrides = (token: Token) => callService('GET /profile/risk-overrides', { token });
export const updateRiskOverrides = (token: Token, body: RiskOverrides) =>
  callService('PATCH /profile/risk-overrides', { token, body });
export const resetRiskOverrides = (token: Token) => callService('DELETE /profile/risk-overrides', { token });
