/*
 * Keeps one note per day in memory and merges each save into what the day already holds. Free text
 * and the structured part are merged independently, and the structured part again field by field.
 * Everything sent is read and checked before the note is stored, so a refused save leaves the old
 * note untouched.
 */
import { at } from '#base/jsonText';
import type { ChecklistItem, JournalNote, JournalNotePatch, Reflection } from '#records/journal';
import type { DayText, UnixMs } from '#records/units';
import { invalidField } from '#service/invalidValue';
import { readList } from '#service/readList';
import { readFreeText, readText } from '#service/readText';

const LONGEST_TEXT = 10_000;

/**
 * Shared by all days without a note, so it must not be changed in place.
 */
const EMPTY: JournalNote = { text: '', structured: null, updated_at: null };

/** A user's notes on each day: the checklist before trading, the reflection, and the plan for the next day. */
export function createDayNotes(now: () => UnixMs) {
  const notes = new Map<DayText, JournalNote>();
  const get = (day: DayText): JournalNote => notes.get(day) ?? EMPTY;

  return {
    get,
    /** Checklist and reflection are saved separately, and each keeps the other. */
    save(day: DayText, { text, structured }: JournalNotePatch): JournalNote {
      const before = get(day);
      // Text that is undefined keeps the old text, while an empty one goes through the reader. If
      // `structured` is null or missing, the stored one stays; single fields are cleared by
      // sending null for them.
      const note: JournalNote = {
        text: text === undefined ? before.text : readFreeText('text', text, LONGEST_TEXT),
        structured: structured ? { ...before.structured, ...readReflection(structured) } : before.structured,
        updated_at: new Date(now()).toISOString(),
      };
      notes.set(day, note);
      return note;
    },
  };
}

const FIELDS = ['mood_pre', 'mood_intra', 'mood_post', 'what_worked', 'what_didnt', 'lesson', 'tomorrow_plan'] as const;

/** Reads only the fields that were sent. */
function readReflection(sent: Reflection): Reflection {
  const texts = FIELDS.filter((name) => sent[name] !== undefined).map((name) => {
    const value = sent[name];
    return [name, value === null ? null : readFreeText(name, value, LONGEST_TEXT)] as const;
  });
  const { pretrading_checklist: checklist } = sent;
  // A checklist that was sent replaces the stored one as a whole, without matching steps by id.
  // Null or a missing checklist adds no field here, so the merge in `save` keeps the old steps.
  return {
    ...Object.fromEntries(texts),
    ...(checklist && { pretrading_checklist: readList('pretrading_checklist', checklist, 50, readStep) }),
  };
}

function readStep(item: unknown): ChecklistItem {
  const [checked, checkedAt] = [at(item, 'checked'), at(item, 'checked_at')];
  if (typeof checked !== 'boolean') throw invalidField('pretrading_checklist', 'Must say what is checked');
  return {
    id: readText('pretrading_checklist', at(item, 'id'), 100),
    checked,
    checked_at: checkedAt === null ? null : readText('pretrading_checklist', checkedAt, 100),
  };
}
