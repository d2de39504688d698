import { Lock } from 'lucide-react';
import { PutAt } from '#charting/places';
import { useTranslate } from '#i18n/useTranslate';
import { IconButton } from '#ui/IconButton';

/** Replaces the replay button while another chart has the page's only replay. */
export function ReplayLock() {
  const t = useTranslate();
  return (
    <PutAt place="toolbar" order={80}>
      <IconButton icon={Lock} label={t('chartCard.replayLockedTitle')} disabled />
    </PutAt>
  );
}
