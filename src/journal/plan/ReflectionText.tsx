import { localeTag } from '#core/format/localeTag';
import { useTranslate } from '#i18n/useTranslate';
import { StoredElsewhere } from '#journal/StoredElsewhere';
import { TextArea } from '#ui/TextArea';

const LIMIT = 5_000;
const MOST_LETTERS = 5_200;

interface ReflectionTextProps {
  readonly value: string;
  /** What was stored elsewhere while somebody writes here. */
  readonly elsewhere: string | undefined;
  readonly onChange: (text: string) => void;
}

/** The day in the trader's own words. */
export function ReflectionText({ value, elsewhere, onChange }: ReflectionTextProps) {
  const t = useTranslate();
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
