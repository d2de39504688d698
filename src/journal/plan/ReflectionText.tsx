/*
 * Edits the free text of a day and shows how many characters it has. The text lives with the
 * caller: typing and taking the version stored elsewhere both hand the whole new text to
 * `onChange`.
 */
import { localeTag } from '#core/format/localeTag';
import { useTranslate } from '#i18n/useTranslate';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { TextArea } from '#ui/TextArea';

/**
 * Appears only in the character count. The field itself gets `limit={null}` and accepts up to
 * `MOST_LETTERS`, so a text of 5,100 characters shows a count above the limit.
 */
const LIMIT = 5_000;
const MOST_LETTERS = 5_200;

interface ReflectionTextProps {
  readonly value: string;
  /** Text stored by another device or tab since the user began to edit. */
  readonly elsewhere: string | undefined;
  readonly onChange: (text: string) => void;
}

/** Free text about a day. */
export function ReflectionText({ value, elsewhere, onChange }: ReflectionTextProps) {
  const t = useTranslate();
  // Writes counts with the separators of the user's locale. The count is `value.length`, so most
  // emoji count as two or more.
  const grouped = (count: number) => count.toLocaleString(localeTag());
  return (
    <div className="free">
      <TextArea
        label={t('journal.reflection.freeform')}
        placeholder={t('journal.reflection.freeformPlaceholder')}
        hint={t('journal.reflection.charCount', { count: grouped(value.length), limit: grouped(LIMIT) })}
        rows={6}
        limit={null}
        maxLength={MOST_LETTERS}
        value={value}
        onChange={({ target }) => onChange(target.value)}
      />
      <StoredElsewhere about={t('journal.reflection.freeform')} value={elsewhere} onTake={onChange} />
    </div>
  );
}
