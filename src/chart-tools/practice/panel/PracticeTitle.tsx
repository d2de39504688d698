import { useTranslate } from '#i18n/useTranslate';
import { Tag } from '#ui/Tag';

/** Nobody may take practice for real trading, nor the other way round. */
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
