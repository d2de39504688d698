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

export const referralQuery = (on = true) =>
  defineQuery({ key: ['referral', 'me'], fetch: on ? getMyReferral : null, staleTime: FRESH_MS });
export const referralLedgerQuery = (on = true) =>
  defineQuery({ key: ['referral', 'ledger'], fetch: on ? getReferralLedger : null, staleTime: FRESH_MS });
export const payoutDestinationQuery = (on = true) =>
  defineQuery({ key: ['referral', 'destination'], fetch: on ? getReferralDestination : null, staleTime: FRESH_MS });
export const referralPayoutsQuery = (on = true) =>
  defineQuery({ key: ['referral', 'payouts'], fetch: on ? listReferralPayouts : null, staleTime: FRESH_MS });

/** Who asks for these says how they went. */
export const claimReferralMutation = defineMutation({
  oneAtATime: (code) => code,
  request: claimReferralCode,
  invalidates: [['referral']],
});
export const setPayoutDestinationMutation = defineMutation({
  oneAtATime: () => 'destination',
  wantsElse: areDifferent,
  request: setReferralDestination,
  // Or the old destination is shown again until the new one has been asked for.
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
  // What has been paid out can be asked for as long as the old balance is shown.
  waits: true,
});
