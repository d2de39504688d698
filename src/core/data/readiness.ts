import { getReadiness } from '#core/api/profile';
import { defineQuery } from '#core/query/defineQuery';
import { isTradingReady } from './isTradingReady';

/** The steps of setting up the account. */
export const readinessQuery = () =>
  defineQuery({
    key: ['profile', 'readiness'],
    fetch: getReadiness,
    gate: isTradingReady,
    staleTime: 15_000,
    poll: 30_000,
  });
