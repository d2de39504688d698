/*
 * Reads the state of all bots together and changes it: pause, resume, emergency stop and the
 * rotation limit. The three big switches first ask a question, then send their request, and
 * afterwards invalidate the status, summary and heartbeat. The emergency stop goes furthest, so it
 * also refreshes positions, orders and profit, and words its outcome from the report of the
 * service.
 */
import {
  emergencyStop,
  getBotStatus,
  getBotSummary,
  getRotationLimit,
  listHaltedStrategies,
  pauseAllBots,
  resumeAllBots,
  setRotationLimit,
} from '#core/api/botControl';
import { emergencyOutcome } from '#core/format/emergencyOutcome';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { EMERGENCY_STOP_WORD } from '#records/botControl';
import { emergencyStopQuestion, pauseQuestion, resumeQuestion } from './botControlQuestions';
import { isTradingReady } from './isTradingReady';
import { askUntilListsChange } from './trading/askUntilListsChange';

export const botStatusQuery = () =>
  defineQuery({
    key: ['bot', 'status'],
    fetch: getBotStatus,
    staleTime: 30_000,
    poll: 60_000,
    refetchOnWindowFocus: true,
  });

export const botSummaryQuery = () =>
  defineQuery({ key: ['profile', 'bot-summary'], fetch: getBotSummary, gate: isTradingReady, poll: 10_000 });

export const haltedBotsQuery = () =>
  defineQuery({ key: ['strategies', 'halted'], fetch: listHaltedStrategies, staleTime: 30_000, poll: 60_000 });

export const rotationLimitQuery = () =>
  defineQuery({ key: ['bot', 'limit-rotasi'], fetch: getRotationLimit, staleTime: 30_000 });

/**
 * Called with an empty object it switches the limit on, because `aktif` defaults to true;
 * switching it off takes an explicit false.
 */
export const saveRotationLimitMutation = defineMutation({
  request: (token, { aktif = true }: { readonly aktif?: boolean }) => setRotationLimit(token, aktif),
  invalidates: [['bot', 'limit-rotasi']],
  reauth: 'aksiBersama.reauthEditSetelan',
  failure: 'aksiGagal.simpanSetelan',
  waits: true,
});

/**
 * Keys that pausing, resuming and the emergency stop all make stale. A view that shows whether
 * bots run needs its key here.
 */
const PAUSED_OR_RESUMED = [
  ['bot', 'status'],
  ['profile', 'bot-summary'],
  ['system', 'heartbeat'],
];

export const pauseBotMutation = defineMutation({
  // A constant, since the act has no target: every press counts as the same one.
  oneAtATime: () => 'everything',
  asks: pauseQuestion,
  request: pauseAllBots,
  invalidates: PAUSED_OR_RESUMED,
  reauth: 'aksiBersama.reauthPauseBot',
  failure: 'aksiGagal.pauseBot',
});

export const resumeBotMutation = defineMutation({
  oneAtATime: () => 'everything',
  asks: resumeQuestion,
  request: resumeAllBots,
  invalidates: PAUSED_OR_RESUMED,
  reauth: 'aksiBersama.reauthResumeBot',
  failure: 'aksiBersama.gagalResumeBot',
});

export const emergencyStopMutation = defineMutation({
  oneAtATime: () => 'everything',
  // Takes the number of positions from the cached summary, without a request. It is undefined if
  // the summary was never loaded, which the question allows for.
  asks: () => emergencyStopQuestion(queryClient.getQueryData(botSummaryQuery().queryKey)?.auto_count),
  // The user has typed this word in the question.
  request: (token) => emergencyStop(token, { confirm: EMERGENCY_STOP_WORD }),
  // Even an answered request may have left positions open: with `failed_count` 1 the outcome is
  // shown as an error, with 0 as a success.
  succeeded(report) {
    // Positions that are still open need the user, so this toast stays until it is closed.
    if (report.failed_count > 0) toast.error(emergencyOutcome(report), { durationMs: 0 });
    else toast.success(emergencyOutcome(report));
  },
  invalidates: [...PAUSED_OR_RESUMED, ['positions'], ['orders'], ['pnl', 'today'], ['profile', 'equity-summary']],
  reauth: 'aksiBersama.reauthEmergencyStop',
  failure: 'aksiGagal.emergencyStop',
  findOut: () => askUntilListsChange(() => true),
});
