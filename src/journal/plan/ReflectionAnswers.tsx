/*
 * Renders the mood chips and the four question fields of a day's reflection without holding any
 * state of its own. The current answers come in through `values`, and each edit leaves at once
 * through `onChange` as a part with a single field, which the caller has to merge. Beside each
 * input, `StoredElsewhere` gets the value from `elsewhere` for the same field, and taking it goes
 * through the same `onChange` as typing does.
 */
import type { PartOfFields } from '#core/forms/PartOfFields';
import { translateCode } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { AnswerChips } from '#journal/AnswerChips';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { classes } from '#ui/classes';
import { TextArea } from '#ui/TextArea';
import { MOODS } from './moods';
import type { Answers } from './reflectionForm';

const LIMIT = 2_000;
/**
 * Higher than `LIMIT` by 50, so the text area gets two bounds: 2,000 as its `limit` and 2,050 as
 * its `maxLength`.
 */
const MOST_LETTERS = 2_050;

/**
 * Field of `Answers`, key of the label, and tone used as a class name. The order here is the order
 * on the page.
 */
const QUESTIONS = [
  ['what_worked', 'fieldWhatWorked', 'bull'],
  ['what_didnt', 'fieldWhatDidnt', 'bear'],
  ['lesson', 'fieldLesson', 'brand'],
  ['tomorrow_plan', 'fieldTomorrow', 'warn'],
] as const;

interface ReflectionAnswersProps {
  readonly values: Answers;
  /** Answers stored by another device or tab since the user began to edit. */
  readonly elsewhere: PartOfFields<Answers> | undefined;
  readonly onChange: (part: PartOfFields<Answers>) => void;
}

/** Moods of the day and four questions. Empty answers are null, as the service expects. */
export function ReflectionAnswers({ values, elsewhere, onChange }: ReflectionAnswersProps) {
  const t = useTranslate();
  return (
    <>
      <ul className="moods">
        {MOODS.map(({ field, texts, moods }) => {
          // One label serves three places. The visible span is hidden from screen readers because
          // the chips already carry the same text as their label.
          const label = t(`journal.reflection.${texts}`);
          return (
            <li key={field}>
              <span className="lab" aria-hidden="true">
                {label}
              </span>
              <AnswerChips<string>
                label={label}
                chips={moods.map(([value, tone]) => ({ value, tone, label: t(`journal.${texts}.${value}`) }))}
                value={values[field]}
                onChange={(mood) => onChange({ [field]: mood })}
              />
              <StoredElsewhere
                about={label}
                value={elsewhere?.[field]}
                says={(mood) => (mood ? translateCode(`journal.${texts}.${mood}`, mood) : '')}
                onTake={(mood) => onChange({ [field]: mood })}
              />
            </li>
          );
        })}
      </ul>
      <div className="answers">
        {QUESTIONS.map(([field, key, tone]) => {
          // In the field below, null is shown as an empty string, and an emptied field goes back
          // as null, so clearing an answer never stores ''.
          const label = t(`journal.reflection.${key}`);
          return (
            <div key={field} className={classes('answer', tone)}>
              <TextArea
                label={label}
                limit={LIMIT}
                maxLength={MOST_LETTERS}
                value={values[field] ?? ''}
                onChange={({ target }) => onChange({ [field]: target.value || null })}
              />
              <StoredElsewhere
                about={label}
                value={elsewhere?.[field]}
                onTake={(answer) => onChange({ [field]: answer })}
              />
            </div>
          );
        })}
      </div>
    </>
  );
}
