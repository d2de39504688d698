/*
 * Shows one day's reflection either as separate answers or as free text. Both views edit the same
 * form values, which live in this component and not in the views, so switching between them keeps
 * what was typed in the other. The note is also queried directly, because the stored text and its
 * time of saving are shown beside the values being edited. The chosen view is remembered across
 * days, in storage that is not tied to a date.
 */
import { useState } from 'react';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { journalNotesQuery } from '#core/data/journal';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { NotLoadedNote } from '#journal/NotLoadedNote';
import type { DayText } from '#records/units';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { Form } from '#ui/Form';
import { ReflectionAnswers } from './ReflectionAnswers';
import { ReflectionStatus } from './ReflectionStatus';
import { ReflectionText } from './ReflectionText';
import { reflectionForm } from './reflectionForm';
import './dailyReflection.css';

const MODE_KEY = 'journal_reflection_view';
const MODES = ['structured', 'freeform'] as const;

type Mode = (typeof MODES)[number];

/**
 * A missing or unknown stored value falls back to the structured view.
 */
const rememberedMode = (): Mode => (safeGetItem(MODE_KEY) === 'freeform' ? 'freeform' : 'structured');

/** Reflection on a day: answers to questions, or free text. Render it inside a `Panel`. */
export function DailyReflectionCard({ date }: { readonly date: DayText }) {
  const t = useTranslate();
  // Passed as a function, so storage is read on the first render only.
  const [mode, setMode] = useState(rememberedMode);
  const request = useServiceQuery(journalNotesQuery(date));
  // Undefined until the note has loaded, hence the optional chaining below.
  const note = request.data;
  const { values, change, save, hasFailed, isChanged, canSave, state, elsewhere } = useRecordForm(reflectionForm(date));

  // The state updates the view now; the stored copy only matters when a card mounts later.
  function choose(next: Mode): void {
    setMode(next);
    safeSetItem(MODE_KEY, next);
  }

  // The day's stored free text, shown unless it only repeats the lesson.
  const freeText = note?.text?.trim();
  // Both sides are compared trimmed, so the text "Wait " is hidden if the lesson is "Wait". A
  // missing or blank text is falsy and hides the section too. The hint inside that section needs
  // more: it goes away once the free text in the form differs from the stored one.
  const hasFreeText = freeText && freeText !== note?.structured?.lesson?.trim();
  return (
    <Form className="daily-reflection saves-below" onSubmit={save}>
      <div className="head">
        <Chips
          label={t('journal.reflection.mode')}
          chips={MODES.map((value) => ({
            value,
            label: t(`journal.reflection.${value}`),
            title: t(`journal.reflection.${value}Tip`),
          }))}
          value={mode}
          onChange={choose}
        />
        <div className="end">
          <ReflectionStatus state={state} isChanged={isChanged} savedAt={note?.updated_at} />
          <Button look="quiet" size="sm" type="submit" disabled={!canSave}>
            {t('ui.save')}
          </Button>
        </div>
      </div>
      {hasFreeText && (
        <section className="older" aria-label={t('journal.reflection.legacyLabel')}>
          <p className="lab">{t('journal.reflection.legacyLabel')}</p>
          <blockquote className="scroll">{note?.text}</blockquote>
          {mode === 'structured' && values.text === note?.text && (
            <p className="hint">{t('journal.reflection.legacyHint')}</p>
          )}
        </section>
      )}
      {mode === 'structured' ? (
        <ReflectionAnswers
          values={values.structured}
          elsewhere={elsewhere?.structured}
          onChange={(structured) => change({ structured })}
        />
      ) : (
        <ReflectionText value={values.text} elsewhere={elsewhere?.text} onChange={(text) => change({ text })} />
      )}
      {hasFailed && <NotLoadedNote request={request}>{t('journal.reflection.loadError')}</NotLoadedNote>}
    </Form>
  );
}
