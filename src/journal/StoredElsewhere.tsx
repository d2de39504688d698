import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

interface StoredElsewhereProps<Value> {
  /** The field's label. */
  readonly about: string;
  /** What another device or tab has stored in the field that is being changed here; undefined while it has not. */
  readonly value: Value | undefined;
  /** How the value reads; empty for a field that was emptied. */
  readonly says?: (value: Value) => string;
  readonly onTake: (value: Value) => void;
}

/** Below a field whose unsaved change would replace what somebody has stored elsewhere since. */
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
