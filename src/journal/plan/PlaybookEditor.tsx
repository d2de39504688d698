/*
 * Creates or edits one playbook, depending on whether it has an id. Inputs write to a shared
 * record form through `change`, and nothing is handed to the parent until `save` has returned a
 * record. A new playbook then reports its id so that the parent can keep the editor open, while an
 * existing one closes it. Next to the fields, `StoredElsewhere` receives a differing value from
 * `elsewhere` and can put it into the same field of the form. Screenshots need an owner, so their
 * gallery appears only once there is an id.
 */
import { playbooksQuery } from '#core/data/playbooks';
import { playbookScreenshots } from '#core/data/screenshots';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { AttachmentGallery } from '#journal/attachments/AttachmentGallery';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import { FieldFrame } from '#ui/FieldFrame';
import { Form } from '#ui/Form';
import { isTouchDevice } from '#ui/isTouchDevice';
import { Note } from '#ui/Note';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import { SaveStatus } from '#ui/SaveStatus';
import { TextArea } from '#ui/TextArea';
import { CriteriaFields } from './CriteriaFields';
import { playbookForm } from './playbookForm';

/**
 * Archived is not offered as a choice; the select shows such a playbook as a draft, in line with
 * what `submit` does.
 */
const STATUSES = ['draft', 'active'] as const;

/** Scrolls the editor into view, which opens below a list that may be long. */
const show = (editor: HTMLElement | null) => editor?.scrollIntoView({ block: 'nearest' });

interface PlaybookEditorProps {
  /** Null for a new playbook. */
  readonly id: string | null;
  /**
   * Called after the first successful save, with the id of the saved record.
   */
  readonly onCreated: (id: string) => void;
  /**
   * Called after an existing playbook was saved, and on cancelling.
   */
  readonly onClose: () => void;
}

export function PlaybookEditor({ id, onCreated, onClose }: PlaybookEditorProps) {
  const t = useTranslate();
  const { data } = useServiceQuery(playbooksQuery());
  // The form belongs to the id, and `PlaybookRow` reads the same one. Edits can therefore outlive
  // this editor, and the row marks them as unsaved.
  const { values, change, save, reset, isChanged, state, elsewhere } = useRecordForm(playbookForm(id));
  // Taken from the stored list and not from the form, so the note stays, and saving stays
  // possible, after another status has been picked. It is false for a new playbook and until the
  // list has loaded.
  const isArchived = data?.playbooks?.find((each) => each.id === id)?.status === 'archived';
  const isSaving = state === 'saving';

  // Saves and then tells the parent how to go on. If the user has picked "active" for an archived
  // playbook, the form no longer says "archived", so the step below is skipped and it is saved as
  // active; left untouched, it becomes a draft.
  async function submit(): Promise<void> {
    // Saving an archived playbook makes it a draft again.
    if (values.status === 'archived') change({ status: 'draft' });
    // The status has to be changed before this call. Without a saved record the editor stays open
    // with its values.
    const saved = await save();
    if (!saved) return;
    // `id` is still the one from the render that started the save, so null here means that the
    // playbook was just created.
    if (id === null) onCreated(saved.id);
    else onClose();
  }
  // Drops the edits before closing; closing alone would leave them in the form, and the list would
  // mark the playbook as unsaved.
  function cancel(): void {
    reset();
    onClose();
  }

  // The submit button needs a name that is not blank, and a change as well, except for an archived
  // playbook: saving that one unchanged is how it is brought back. Cancelling is blocked during a
  // save, so the form is not reset under it.
  return (
    <section className="playbook-editor" ref={show}>
      <header className="head">
        <h3>{t(id === null ? 'journal.setups.create' : 'journal.setups.formEditTitle')}</h3>
        <div className="end">
          <Button look="quiet" size="sm" disabled={isSaving} onClick={cancel}>
            {t('ui.cancel')}
          </Button>
        </div>
      </header>
      {isArchived && <Note tone="warn">{t('journal.setups.editArchivedNote')}</Note>}
      <Form onSubmit={submit}>
        <Field
          label={t('journal.setups.nameLabel')}
          placeholder={t('journal.setups.namePlaceholder')}
          required
          autoFocus={id === null && !isTouchDevice()}
          maxLength={60}
          value={values.name}
          onChange={({ target }) => change({ name: target.value })}
        />
        <StoredElsewhere
          about={t('journal.setups.nameLabel')}
          value={elsewhere?.name}
          onTake={(name) => change({ name })}
        />
        <TextArea
          label={t('journal.setups.thesisLabel')}
          placeholder={t('journal.setups.thesisPlaceholder')}
          rows={4}
          maxLength={2_000}
          value={values.thesis}
          onChange={({ target }) => change({ thesis: target.value })}
        />
        <StoredElsewhere
          about={t('journal.setups.thesisLabel')}
          value={elsewhere?.thesis}
          onTake={(thesis) => change({ thesis })}
        />
        <CriteriaFields value={values.criteria} onChange={(criteria) => change({ criteria })} />
        <StoredElsewhere
          about={t('journal.setups.criteriaLabel')}
          value={elsewhere?.criteria}
          says={(criteria) => criteria.map(({ label }) => label).join(', ')}
          onTake={(criteria) => change({ criteria })}
        />
        <div className="targets">
          <NumberField
            label={t('journal.setups.targetRLabel')}
            off={t('journal.setups.targetPlaceholder')}
            unit="R"
            max={100}
            step={0.1}
            decimals={1}
            value={values.target_r}
            onChange={(target_r: number | null) => change({ target_r })}
          />
          <NumberField
            label={t('journal.setups.targetWinLabel')}
            off={t('journal.setups.targetPlaceholder')}
            unit="%"
            max={100}
            decimals={0}
            value={values.target_win_rate}
            onChange={(target_win_rate: number | null) => change({ target_win_rate })}
          />
          <FieldFrame label={t('journal.setups.statusLabel')}>
            {(control) => (
              <Select
                {...control}
                look="box"
                choices={STATUSES.map((status) => ({ value: status, label: status }))}
                value={values.status === 'active' ? 'active' : 'draft'}
                onChange={(status) => change({ status })}
              />
            )}
          </FieldFrame>
        </div>
        <StoredElsewhere
          about={t('journal.setups.targetRLabel')}
          value={elsewhere?.target_r}
          onTake={(target_r) => change({ target_r })}
        />
        <StoredElsewhere
          about={t('journal.setups.targetWinLabel')}
          value={elsewhere?.target_win_rate}
          onTake={(target_win_rate) => change({ target_win_rate })}
        />
        <StoredElsewhere
          about={t('journal.setups.statusLabel')}
          value={elsewhere?.status}
          onTake={(status) => change({ status })}
        />
        <div className="row">
          <SaveStatus state={state} />
          <Button
            look="primary"
            type="submit"
            busy={isSaving}
            disabled={!values.name.trim() || !(isChanged || isArchived)}
          >
            {t(id === null ? 'journal.setups.submitCreate' : 'journal.setups.update')}
          </Button>
        </div>
      </Form>
      {id === null ? (
        <p className="hint">{t('journal.setups.screenshotsHint')}</p>
      ) : (
        <div className="screenshots">
          <AttachmentGallery
            owner={id}
            screenshots={playbookScreenshots(id)}
            title={`${t('journal.setups.screenshots')} · ${t('journal.setups.screenshotsSub')}`}
            emptyHint={t('journal.setups.attachmentEmpty')}
          />
        </div>
      )}
    </section>
  );
}
