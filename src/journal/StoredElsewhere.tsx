import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

interface StoredElsewhereProps<Value> {
  /** Label of the field. */
  readonly about: string;
  /** Value that another device or tab has stored since the user began to edit; undefined when there is none. */
  readonly value: Value | undefined;
  /** Text for a value; empty for a cleared field. */
  readonly says?: (value: Value) => string;
  readonly onTake: (value: Value) => void;
}

/** Warns below a field that saving would overwrite a newer stored value, and offers to use that value. */
export function StoredElsewhere<Value>({ about, value, says, onTake }: StoredElsewhereProps<Value>) {
  const t = useTranslate();
  if (value === undefined) return null;
  const text = says ? says(value) : String(value ?? '');
  return (
    <p className="sm wn" role="status">
      {t('journal.main.storedElsewhere')} {text && t('journal.main.storedText', { text })}{' '}
      <Button size="sm" about={about} onClick={() => onTake(value)}>
        {t('journal.main.useStored')}
      </Button>
    </p>
  );
}
