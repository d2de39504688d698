import { playbookPickerQuery } from '#core/data/playbooks';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { FieldFrame } from '#ui/FieldFrame';
import { Select } from '#ui/overlays/Select';

interface PlaybookFieldProps {
  readonly value: string | null;
  /** Playbook of the stored review. */
  readonly stored: string | null;
  /** Playbook stored by another device or tab since the user began to edit. */
  readonly elsewhere: string | null | undefined;
  readonly onChange: (id: string | null) => void;
}

/** Playbook of a trade. An archived one stays listed until another is chosen. */
export function PlaybookField({ value, stored, elsewhere, onChange }: PlaybookFieldProps) {
  const t = useTranslate();
  const { data } = useServiceQuery(playbookPickerQuery());
  const items = data?.items ?? [];
  if (items.length === 0 && !value) return null;

  const isListed = items.some(({ id }) => id === value);
  const archived = t(value === stored ? 'journal.review.playbookSavedArchived' : 'journal.review.playbookArchived');
  const nameOf = ({ name, target_r: target }: (typeof items)[number]) =>
    target === null ? name : `${name} ${t('journal.setups.targetSuffix', { target })}`;
  return (
    <>
      <FieldFrame label={t('journal.review.playbook')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={[
              { value: '', label: t('journal.review.noPlaybook') },
              // Until the list has loaded, it is unknown whether the playbook is archived.
              ...(value && !isListed ? [{ value, label: data ? archived : '…' }] : []),
              ...items.map((item) => ({ value: item.id, label: nameOf(item) })),
            ]}
            value={value ?? ''}
            onChange={(id) => onChange(id || null)}
          />
        )}
      </FieldFrame>
      <StoredElsewhere
        about={t('journal.review.playbook')}
        value={elsewhere}
        says={(id) => (id === null ? '' : (items.find((item) => item.id === id)?.name ?? archived))}
        onTake={onChange}
      />
    </>
  );
}
