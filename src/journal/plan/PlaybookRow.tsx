/*
 * Shows one playbook in the list, with its status, targets and buttons to edit or archive it. The
 * row watches the same form as the editor, by id, and so can tell that edits are waiting while the
 * editor is closed. Archiving runs a variant of the shared mutation whose question names the
 * playbook.
 */
import { archivePlaybookMutation, playbooksQuery } from '#core/data/playbooks';
import { useRecordForm } from '#core/forms/useRecordForm';
import { lookUp } from '#core/query/lookUp';
import { queryClient } from '#core/query/queryClient';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { Playbook } from '#records/journal';
import { Button } from '#ui/Button';
import { classes } from '#ui/classes';
import { Tag } from '#ui/Tag';
import { playbookForm } from './playbookForm';

/**
 * Archived playbooks get a tag without a tone.
 */
const TONES = { active: 'bull', draft: 'warn', archived: undefined } as const;

interface PlaybookRowProps {
  readonly playbook: Playbook;
  readonly isOpen: boolean;
  readonly onEdit: () => void;
}

/**
 * Everything but the question is taken over from the shared mutation, so changes made there apply
 * here too.
 */
const archiveFromListMutation: typeof archivePlaybookMutation = {
  ...archivePlaybookMutation,
  // Only the id is passed in, so the name is looked up in the list of playbooks. If the list or
  // the playbook is not found, or the name is empty, `sub` is left out and the question is asked
  // without it.
  async asks(id) {
    const list = await lookUp(queryClient.fetchQuery(playbooksQuery()));
    const name = list?.playbooks?.find((each) => each.id === id)?.name;
    return {
      title: translate('journal.setups.archiveConfirm'),
      ...(name && { sub: name }),
      consequences: [translate('journal.setups.archiveNote')],
      confirmLabel: translate('journal.setups.archive'),
    };
  },
};

export function PlaybookRow({ playbook, isOpen, onEdit }: PlaybookRowProps) {
  const { id, name, criteria, target_r: targetR, target_win_rate: targetWinRate, status } = playbook;
  const t = useTranslate();
  const archiving = useServiceMutation(archiveFromListMutation);
  // Only read here; the row itself changes nothing in the form.
  const { isChanged } = useRecordForm(playbookForm(id));
  // Targets are compared with null, so a target of 0 is still shown. The unsaved mark is left out
  // while the editor is open, where the edits can be seen anyway.
  return (
    <li className={classes('playbook-row', status, isOpen && 'on')}>
      <div>
        <div className="row">
          <b className="ell" title={name}>
            {name}
          </b>
          <Tag tone={TONES[status]}>{status.toUpperCase()}</Tag>
        </div>
        <p className="hint n">
          {t('journal.setups.criteriaCount', { count: criteria.length })}
          {targetR !== null && <span className="br"> {t('journal.setups.targetSuffix', { target: targetR })}</span>}
          {targetWinRate !== null && ` ${t('journal.setups.targetWrSuffix', { target: targetWinRate })}`}
          {isChanged && !isOpen && <span className="wn"> {t('journal.setups.unsaved')}</span>}
        </p>
      </div>
      <Button look="quiet" size="sm" about={name} onClick={onEdit}>
        {t('ui.edit')}
      </Button>
      {status !== 'archived' && (
        <Button look="quietDanger" size="sm" about={name} busy={archiving.pending} onClick={() => archiving.run(id)}>
          {t('journal.setups.archive')}
        </Button>
      )}
    </li>
  );
}
