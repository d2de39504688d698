import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

/** What a change between one key and two means for the bots that are there. */
export interface BotsThatStay {
  /** They go on trading with the key that they were made with. */
  readonly pinned: number;
  readonly unpinned: number;
}

export function SwitchNotice({ pinned = 0, unpinned = 0 }: Partial<BotsThatStay>) {
  const t = useTranslate();
  if (pinned + unpinned === 0) return null;
  return (
    <Note tone="warn" role="status">
      {pinned > 0 && <p>{t('botMode.switchNotice', { count: pinned })}</p>}
      {unpinned > 0 && <p>{t('botMode.switchNoticeUnpinned', { count: unpinned })}</p>}
    </Note>
  );
}
