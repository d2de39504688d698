import { playbookPickerQuery } from '#core/data/playbooks';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { FieldFrame } from '#ui/FieldFrame';
import { Select } from '#ui/overlays/Select';

interface PlaybookFieldProps {
  readonly value: string | null;
  /** What the saved review says. */
  readonly stored: string | null;
  /** Stored by others while this one is being changed. */
  readonly elsewhere: string | null | undefined;
  readonly onChange: (id: string | null) => void;
}

/** To which playbook a trade belongs. One that has been put away stays until another is chosen. */
export function PlaybookField({ value, stored, elsewhere, onChange }: PlaybookFieldProps) {
  const t = useTranslate();
  const { data } = useServiceQuery(playbookPickerQuery());
  const items = data?.items ?? [];
  if (items.length === 0 && !value) return null;

  const isListed = items.some(({ id }) => id === value);
  const archived = t(value === stored ? 'journal.review.playbookSavedArchived' : 'journal.review.playbookArchived');
  const nameOf = ({ name, target_r: target }: (typeof items)[number]) =>
    target === null ? name : `${name} ${t('journal.review.playbookTargetR', { target })}`;
  return (
    <>
      <FieldFrame label={t('journal.review.playbook')}>
        {(control) => (
          <Select
            {...control}
            look="box"
            choices={[
              { value: '', label: t('journal.review.noPlaybook') },
              // Until the list has come nobody knows whether it is still in use.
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
