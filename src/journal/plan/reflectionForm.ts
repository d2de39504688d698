/*
 * Defines the form for a day's moods, answers and free text. What is read from the service is
 * filled up to a complete set of answers, so the inputs find a value or null in each field.
 */
import { journalNotesQuery, saveJournalNotesMutation } from '#core/data/journal';
import { defineForm } from '#core/forms/defineForm';
import type { Reflection } from '#records/journal';
import type { DayText } from '#records/units';

/**
 * Leaves out the checklist, which has a form of its own over the same query.
 */
export type Answers = Required<Omit<Reflection, 'pretrading_checklist'>>;

interface ReflectionFields {
  readonly text: string;
  readonly structured: Answers;
}

const EMPTY_REFLECTION: ReflectionFields = {
  text: '',
  structured: {
    mood_pre: null,
    mood_intra: null,
    mood_post: null,
    what_worked: null,
    what_didnt: null,
    lesson: null,
    tomorrow_plan: null,
  },
};

/**
 * Stored answers are spread last and win over the nulls: `{ lesson: 'x' }` gives that lesson and
 * six nulls. With nothing stored, all seven are null.
 */
function answersOf(stored: Reflection | null | undefined): Answers {
  const { pretrading_checklist: _steps, ...answers } = stored ?? {};
  return { ...EMPTY_REFLECTION.structured, ...answers };
}

/** Reflection on a day. Answers and free text are one form, so that one press saves both. */
export const reflectionForm = (date: DayText) =>
  defineForm({
    name: `reflection ${date}`,
    query: journalNotesQuery(date),
    read: ({ text, structured }) => ({ text, structured: answersOf(structured) }),
    empty: EMPTY_REFLECTION,
    save: saveJournalNotesMutation(date),
    keeps: true,
  });
