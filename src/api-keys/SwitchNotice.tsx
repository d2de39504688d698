import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';

/** Numbers of existing bots that are affected when an exchange changes between one key and two. */
export interface BotsThatStay {
  /** Bots that keep trading with their old key. */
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
