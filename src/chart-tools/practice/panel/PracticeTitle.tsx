import { useTranslate } from '#i18n/useTranslate';
import { Tag } from '#ui/Tag';

/** Labelled, so that nobody takes practice for real trading. */
export function PracticeTitle() {
  const t = useTranslate();
  return (
    <span className="row">
      {t('replayPaper.judul')}
      <Tag tone="warn" outlined>
        {t('replayPaper.labelLatihan')}
      </Tag>
    </span>
  );
}
