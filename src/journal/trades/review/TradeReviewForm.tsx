/*
 * Lets the trader review one trade: whether the plan was followed, mistakes, playbook, tags and a
 * lesson. The values live in the record form made from reviewForm, and each field reports its edit
 * through change with only its own key, so the fields don't overwrite each other. Each
 * StoredElsewhere gets the matching field of elsewhere and, when its value is taken, passes it
 * through the same change as a manual edit. Submitting the form calls save.
 */
import { tradeReviewQuery } from '#core/data/journal';
import { formatMoment } from '#core/format/ages';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { AnswerChips } from '#journal/AnswerChips';
import { NotLoadedNote } from '#journal/NotLoadedNote';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { Button } from '#ui/Button';
import { Form } from '#ui/Form';
import { SaveStatus } from '#ui/SaveStatus';
import { TextArea } from '#ui/TextArea';
import { ToggleChips } from '#ui/ToggleChips';
import { Labelled } from './Labelled';
import { PlaybookField } from './PlaybookField';
import { reviewForm } from './reviewForm';
import { TagField } from './TagField';

const MOST_LETTERS = 500;

/**
 * Each pair holds the value kept in plan_followed and the last part of its translation key, so
 * 'partial' is labelled by journal.review.planPartial. The const assertion keeps the literal
 * types, from which the full key is built.
 */
const PLAN_FOLLOWED = [
  ['yes', 'planYes'],
  ['partial', 'planPartial'],
  ['no', 'planNo'],
] as const;

interface Choice {
  readonly value: string;
  readonly label: string;
}
/**
 * Falls back to the raw value, so an id without a choice in the list is still shown instead of
 * leaving a gap. For the mistakes, 'no_stop' gives the text of journal.mistake.noStop, while an id
 * that is not listed gives itself.
 */
const labelOf = (choices: readonly Choice[], chosen: string) =>
  choices.find(({ value }) => value === chosen)?.label ?? chosen;

/** Common trading mistakes: the service's id, and the key of the text. */
const MISTAKES = [
  ['fomo', 'fomo'],
  ['oversize', 'oversize'],
  ['early_exit', 'earlyExit'],
  ['no_stop', 'noStop'],
  ['revenge', 'revenge'],
  ['chased', 'chased'],
  ['against_trend', 'againstTrend'],
  ['ignored_news', 'ignoredNews'],
] as const;

/** Form for the trader's review of a trade. */
export function TradeReviewForm({ tradeId }: { readonly tradeId: string }) {
  const t = useTranslate();
  // The same query that reviewForm hands to the form. It is read here as well for what the form's
  // values don't provide: the time of the last save, the stored playbook, and the request that the
  // note about a failed load needs.
  const request = useServiceQuery(tradeReviewQuery(tradeId));
  const stored = request.data;
  const form = useRecordForm(reviewForm(tradeId));
  // The mistakes and the tags are edited as whole lists, and both stay disabled until isKnown is
  // true. The save button follows canSave alone.
  const { values, change, save, isKnown, hasFailed, isChanged, canSave, state, elsewhere } = form;
  // The time of the last save is shown only while it describes what is on screen, so it disappears
  // with the first edit and during a save. Without it, SaveStatus gets the form's own state. When
  // it is present, the status is forced to 'saved', so a review loaded from the service reads as
  // saved even before anything was saved here.
  const savedAt = !isChanged && state !== 'saving' ? stored?.updated_at : null;
  // Built on each render, so that the labels come from the current t. The same choices label the
  // chips and, through labelOf, the answer stored elsewhere.
  const plans = PLAN_FOLLOWED.map(([value, key]) => ({ value, label: t(`journal.review.${key}`) }));
  const mistakes = MISTAKES.map(([value, key]) => ({ value, label: t(`journal.mistake.${key}`) }));

  return (
    <Form className="review-form" onSubmit={save}>
      <h3>{t('journal.review.title')}</h3>
      {hasFailed && <NotLoadedNote request={request}>{t('journal.review.notLoaded')}</NotLoadedNote>}
      <div className="stack">
        <Labelled label={t('journal.review.planFollowed')}>
          <AnswerChips
            label={t('journal.review.planFollowed')}
            chips={plans}
            value={values.plan_followed}
            onChange={(plan_followed) => change({ plan_followed })}
          />
        </Labelled>
        <StoredElsewhere
          about={t('journal.review.planFollowed')}
          value={elsewhere?.plan_followed}
          says={(plan) => (plan ? labelOf(plans, plan) : '')}
          onTake={(plan_followed) => change({ plan_followed })}
        />
        <Labelled label={t('journal.review.mistakeTags')}>
          <ToggleChips<string>
            label={t('journal.review.mistakeTags')}
            chips={mistakes}
            values={values.mistake_tags}
            disabled={!isKnown}
            onChange={(mistake_tags) => change({ mistake_tags })}
          />
        </Labelled>
        <StoredElsewhere
          about={t('journal.review.mistakeTags')}
          value={elsewhere?.mistake_tags}
          says={(tags) => tags.map((tag) => labelOf(mistakes, tag)).join(', ')}
          onTake={(mistake_tags) => change({ mistake_tags })}
        />
        <PlaybookField
          value={values.playbook_id}
          stored={stored?.playbook_id ?? null}
          elsewhere={elsewhere?.playbook_id}
          onChange={(playbook_id) => change({ playbook_id })}
        />
      </div>
      <div className="stack">
        <TagField value={values.custom_tags} disabled={!isKnown} onChange={(custom_tags) => change({ custom_tags })} />
        <StoredElsewhere
          about={t('journal.review.tags')}
          value={elsewhere?.custom_tags}
          says={(tags) => tags.join(', ')}
          onTake={(custom_tags) => change({ custom_tags })}
        />
        <TextArea
          label={t('journal.review.lesson')}
          placeholder={t('journal.review.lessonPlaceholder')}
          rows={3}
          maxLength={MOST_LETTERS}
          value={values.lesson}
          onChange={({ target }) => change({ lesson: target.value })}
        />
        <StoredElsewhere
          about={t('journal.review.lesson')}
          value={elsewhere?.lesson}
          onTake={(lesson) => change({ lesson })}
        />
        <div className="row foot">
          <SaveStatus state={savedAt ? 'saved' : state}>
            {savedAt && t('journal.review.savedAt', { time: formatMoment(savedAt) })}
          </SaveStatus>
          <Button look="primary" type="submit" disabled={!canSave}>
            {t('journal.review.saveReview')}
          </Button>
        </div>
      </div>
    </Form>
  );
}
