import {
  createJournalTag,
  getBroadcastBanner,
  getJournalBots,
  getJournalHeatmap,
  getJournalLog,
  getJournalNote,
  getJournalSummary,
  getTradeReview,
  listJournalTags,
  resetJournalCapital,
  updateJournalNote,
  updateTradeReview,
} from '#core/api/journal';
import { withParts } from '#core/api/withParts';
import { tzOffsetForDate } from '#core/format/timeZone';
import { isApiError } from '#core/http/apiError';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import type { Reflection } from '#records/journal';
import type { PartOf } from '#records/operations';
import type { DayText } from '#records/units';

/** Reports go by the days of the user's time zone, so its offset is part of their keys. */

const REPORT = { staleTime: 30_000, keepPrevious: true };

const isForbidden = (error: unknown) => isApiError(error) && error.status === 403;

export const journalSummaryQuery = (
  period: string,
  date?: DayText,
  { on = true, account = 'all', poll }: { on?: boolean; account?: string; poll?: number } = {},
) =>
  defineQuery({
    key: ['journal', 'summary', period, date, account, tzOffsetForDate(date)],
    fetch: on ? (token) => withParts(getJournalSummary(token, period, date, account), 'pnl_usd') : null,
    ...REPORT,
    ...(poll === undefined ? {} : { poll }),
    retry: (failures, error) => failures < 3 && !isForbidden(error),
  });

export const journalLogQuery = (period: string, date?: DayText, on = true) =>
  defineQuery({
    key: ['journal', 'log', period, date, tzOffsetForDate(date)],
    fetch: on ? (token) => withParts(getJournalLog(token, period, date), 'entries') : null,
    ...REPORT,
  });

export const journalBotsQuery = (period: string, date?: DayText, on = true) =>
  defineQuery({
    key: ['journal', 'bots', period, date, tzOffsetForDate(date)],
    fetch: on ? (token) => withParts(getJournalBots(token, period, date), 'bots', 'totals') : null,
    ...REPORT,
  });

export const journalHeatmapQuery = (year: number) =>
  defineQuery({
    key: ['journal', 'heatmap', year, tzOffsetForDate(`${year}-01-01`)],
    fetch: year > 0 ? (token) => withParts(getJournalHeatmap(token, year), 'months') : null,
    staleTime: 60_000,
    keepPrevious: true,
  });

export interface CapitalReset {
  /** Name in the question, like "BYBIT". */
  readonly name: string;
  /** The capital with which the account starts again; undefined if several are reset. */
  readonly equity?: number | null;
  readonly slots: readonly PartOf<'POST /journal/capital/reset', 'body'>[];
}

export const resetJournalCapitalMutation = defineMutation({
  oneAtATime: ({ slots }: CapitalReset) => slots,
  async request(token, { slots }) {
    for (const slot of slots) await resetJournalCapital(token, slot);
  },
  // The first of several accounts may have been reset when another is refused.
  invalidatesAnyway: [['journal', 'summary']],
  failure: 'aksiGagal.resetModal',
});

export const journalNotesQuery = (date?: DayText) =>
  defineQuery({
    key: ['journal', 'notes', date],
    fetch: date ? (token) => getJournalNote(token, date) : null,
    staleTime: 30_000,
    // The notes may have been changed meanwhile, in another tab or on another device.
    refetchOnWindowFocus: 'always',
  });

export const saveJournalNotesMutation = (date: DayText) =>
  defineMutation({
    request: (token, changes: { readonly text?: string; readonly structured?: Reflection }) =>
      updateJournalNote(token, date, changes),
    invalidates: [['journal', 'notes', date]],
    failure: 'aksiGagal.simpanCatatan',
    lostAnswer: 'aksiGagal.simpanLagiAman',
    waits: true,
  });

/**
 * Ticks steps of a day's checklist. The service stores the list as a whole, and another tab may have ticked other
 * steps, so the list is read first. Each save dates all ticks again.
 */
export const saveChecklistMutation = <Step extends string>(date: DayText, steps: readonly Step[]) =>
  defineMutation({
    async request(token, ticks: { readonly [Id in Step]?: boolean }) {
      const { structured } = await getJournalNote(token, date);
      const stored = structured?.pretrading_checklist ?? [];
      const now = new Date().toISOString();
      const checklist = steps.map((id) => {
        const checked = ticks[id] ?? stored.some((step) => step.id === id && step.checked);
        return { id, checked, checked_at: checked ? now : null };
      });
      return updateJournalNote(token, date, { structured: { pretrading_checklist: checklist } });
    },
    invalidates: [['journal', 'notes', date]],
    failure: 'aksiGagal.simpanCatatan',
    lostAnswer: 'aksiGagal.simpanLagiAman',
    waits: true,
  });

export const tradeReviewQuery = (tradeId?: string) =>
  defineQuery({
    key: ['journal', 'trade-review', tradeId],
    fetch: tradeId ? (token) => getTradeReview(token, tradeId) : null,
    staleTime: 30_000,
    refetchOnWindowFocus: true,
  });

type ReviewChanges = PartOf<'PATCH /journal/trade-review/{id}', 'body'>;

/** Sends the whole review. It is read first, since other fields may have been changed elsewhere. */
export const saveTradeReviewMutation = (tradeId: string) =>
  defineMutation({
    async request(token, changes: ReviewChanges) {
      const stored: ReviewChanges = await getTradeReview(token, tradeId).then(
        ({ updated_at: _savedAt, ...fields }) => fields,
        () => ({}),
      );
      return updateTradeReview(token, tradeId, { ...stored, ...changes });
    },
    invalidates: [
      ['journal', 'trade-review', tradeId],
      ['journal', 'summary'],
      ['journal', 'log'],
    ],
    failure: 'aksiGagal.simpanReview',
    lostAnswer: 'aksiGagal.simpanLagiAman',
  });

export const journalTagsQuery = (includeArchived = false) =>
  defineQuery({
    key: ['journal', 'tags', includeArchived ? 'all' : 'active'],
    fetch: (token) => listJournalTags(token, includeArchived),
    staleTime: 30_000,
  });

export const createJournalTagMutation = defineMutation({
  oneAtATime: (tag) => tag,
  request: createJournalTag,
  invalidates: [['journal', 'tags']],
  failure: 'aksiGagal.buatTag',
});

/** Announcement of the operators, or null. */
export const broadcastBannerQuery = () =>
  defineQuery({
    key: ['journal', 'broadcast-banner', 'active'],
    fetch: async (token) => (await getBroadcastBanner(token)) ?? null,
    staleTime: 60_000,
    keepPrevious: true,
  });
