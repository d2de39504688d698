/*
 * Reads the user's referral data, claims a code and handles payouts and their destination.
 */
import type { PayoutTarget } from '#records/referral';
import { callService, type Token } from './callService';

export const getMyReferral = (token: Token) => callService('GET /referral/me', { token });
export const claimReferralCode = (token: Token, code: string) =>
  callService('POST /referral/claim', { token, body: { code } });
export const getReferralLedger = (token: Token) => callService('GET /referral/ledger', { token });
export const getReferralDestination = (token: Token) => callService('GET /referral/destination', { token });
/**
 * The target itself is the body, while `claimReferralCode` wraps its code in a field.
 */
export const setReferralDestination = (token: Token, target: PayoutTarget) =>
  callService('PUT /referral/destination', { token, body: target });
/**
 * Carries neither an amount nor a target.
 */
export const requestReferralPayout = (token: Token) => callService('POST /referral/payout', { token });
export const listReferralPayouts = (token: Token) => callService('GET /referral/payouts', { token });
