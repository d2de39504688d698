import { journalNotesQuery, saveChecklistMutation } from '#core/data/journal';
import { defineForm } from '#core/forms/defineForm';
import type { ChecklistItem } from '#records/journal';
import type { DayText } from '#records/units';

/** Steps before the first trade of a day: the service's id, and the key of the text. */
export const PRETRADING_CHECKLIST = [
  ['mood_ok', 'itemMood'],
  ['news_checked', 'itemNews'],
  ['capital_plan', 'itemCapital'],
  ['risk_reset', 'itemRiskReset'],
  ['bias_review', 'itemBias'],
  ['setup_criteria', 'itemSetup'],
  ['journal_yesterday', 'itemYesterday'],
] as const;

type StepId = (typeof PRETRADING_CHECKLIST)[number][0];

/** One field per step, so that ticks in two tabs don't undo each other. */
type Ticks = Readonly<Record<StepId, boolean>>;

export function ticksOf(list: readonly ChecklistItem[] | null | undefined): Ticks {
  const isTicked = (id: StepId) => list?.some((step) => step.id === id && step.checked) ?? false;
  return {
    mood_ok: isTicked('mood_ok'),
    news_checked: isTicked('news_checked'),
    capital_plan: isTicked('capital_plan'),
    risk_reset: isTicked('risk_reset'),
    bias_review: isTicked('bias_review'),
    setup_criteria: isTicked('setup_criteria'),
    journal_yesterday: isTicked('journal_yesterday'),
  };
}

const steps = PRETRADING_CHECKLIST.map(([id]) => id);

export const checklistForm = (date: DayText) =>
  defineForm({
    name: `checklist ${date}`,
    query: journalNotesQuery(date),
    read: ({ structured }) => ticksOf(structured?.pretrading_checklist),
    empty: ticksOf(null),
    save: saveChecklistMutation(date, steps),
    // Several ticks in a row become one request.
    afterMs: 300,
    keeps: true,
  });
