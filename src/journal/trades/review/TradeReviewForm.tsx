import { tradeReviewQuery } from '#core/data/journal';
import { formatMoment } from '#core/format/ages';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { NotLoadedNote } from '#journal/NotLoadedNote';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { Note } from '#ui/Note';
import { SaveStatus } from '#ui/SaveStatus';
import { TextArea } from '#ui/TextArea';
import { ToggleChips } from '#ui/ToggleChips';
import { Labelled } from './Labelled';
import { MISTAKES } from './mistakes';
import { PlaybookField } from './PlaybookField';
import { reviewForm } from './reviewForm';
import { TagField } from './TagField';

const MOST_LETTERS = 500;

const PLAN_FOLLOWED = [
  ['yes', 'planYes'],
  ['partial', 'planPartial'],
  ['no', 'planNo'],
] as const;

/** What the trader makes of a trade. */
export function TradeReviewForm({ tradeId }: { readonly tradeId: string }) {
  const t = useTranslate();
  const request = useServiceQuery(tradeReviewQuery(tradeId));
  const stored = request.data;
  const form = useRecordForm(reviewForm(tradeId));
  const { values, change, save, isKnown, hasFailed, isChanged, state, elsewhere } = form;
  const savedAt = !isChanged && state !== 'saving' ? stored?.updated_at : null;
  const saving = state === 'saving' ? t('journal.review.saving') : undefined;

  return (
    <Form className="review-form" onSubmit={save}>
      <h3>{t('journal.review.title')}</h3>
      {hasFailed && <NotLoadedNote request={request}>{t('journal.review.notLoaded')}</NotLoadedNote>}
      <div className="stack">
        <Labelled label={t('journal.review.planFollowed')}>
          <ToggleChips
            label={t('journal.review.planFollowed')}
            chips={PLAN_FOLLOWED.map(([value, key]) => ({ value, label: t(`journal.review.${key}`) }))}
            values={values.plan_followed ? [values.plan_followed] : []}
            onChange={(chosen) => change({ plan_followed: chosen.at(-1) ?? null })}
          />
        </Labelled>
        <Labelled label={t('journal.review.mistakeTags')}>
          <ToggleChips<string>
            label={t('journal.review.mistakeTags')}
            chips={MISTAKES.map(([value, key]) => ({ value, label: t(`journal.mistake.${key}`) }))}
            values={values.mistake_tags}
            disabled={!isKnown}
            onChange={(mistake_tags) => change({ mistake_tags })}
          />
        </Labelled>
        <PlaybookField
          value={values.playbook_id}
          stored={stored?.playbook_id ?? null}
          onChange={(playbook_id) => change({ playbook_id })}
        />
      </div>
      <div className="stack">
        <TagField value={values.custom_tags} disabled={!isKnown} onChange={(custom_tags) => change({ custom_tags })} />
        <TextArea
          label={t('journal.review.lesson')}
          placeholder={t('journal.review.lessonPlaceholder')}
          rows={3}
          maxLength={MOST_LETTERS}
          value={values.lesson}
          onChange={({ target }) => change({ lesson: target.value })}
        />
        {elsewhere?.lesson && (
          <Note tone="warn">{t('journal.review.lessonElsewhere', { lesson: elsewhere.lesson })}</Note>
        )}
        <div className="row foot">
          <SaveStatus state={savedAt ? 'saved' : state}>
            {savedAt ? t('journal.review.savedAt', { time: formatMoment(savedAt) }) : saving}
          </SaveStatus>
          <Button look="primary" type="submit" disabled={!isChanged || state === 'saving'}>
            {t('journal.review.saveReview')}
          </Button>
        </div>
      </div>
    </Form>
  );
}
