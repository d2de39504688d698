import {
  claimReferralCode,
  getMyReferral,
  getReferralDestination,
  getReferralLedger,
  listReferralPayouts,
  requestReferralPayout,
  setReferralDestination,
} from '#core/api/referral';
import { areDifferent } from '#core/query/areDifferent';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';

const FRESH_MS = 30_000;

export const referralQuery = () => defineQuery({ key: ['referral', 'me'], fetch: getMyReferral, staleTime: FRESH_MS });
export const referralLedgerQuery = () =>
  defineQuery({ key: ['referral', 'ledger'], fetch: getReferralLedger, staleTime: FRESH_MS });
export const payoutDestinationQuery = () =>
  defineQuery({ key: ['referral', 'destination'], fetch: getReferralDestination, staleTime: FRESH_MS });
export const referralPayoutsQuery = () =>
  defineQuery({ key: ['referral', 'payouts'], fetch: listReferralPayouts, staleTime: FRESH_MS });

/** The caller reports the outcomes of these mutations. */
export const claimReferralMutation = defineMutation({
  oneAtATime: (code) => code,
  request: claimReferralCode,
  invalidates: [['referral']],
});
export const setPayoutDestinationMutation = defineMutation({
  oneAtATime: () => 'destination',
  wantsElse: areDifferent,
  request: setReferralDestination,
  // Otherwise the old destination would show again until the new one is loaded.
  succeeded(_, target) {
    queryClient.setQueryData(payoutDestinationQuery().queryKey, (before) => before && { ...before, ...target });
  },
  invalidates: [['referral']],
  waits: true,
});
export const requestPayoutMutation = defineMutation({
  oneAtATime: () => 'balance',
  request: requestReferralPayout,
  invalidates: [['referral']],
  // While the old balance is shown, the user could request the same payout again.
  waits: true,
});
