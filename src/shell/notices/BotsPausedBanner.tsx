/*
 * Warns that trading is paused and offers to resume it. The status query decides whether the
 * banner is drawn, and its button runs the resume mutation, staying busy while that is pending.
 */
import { Pause } from 'lucide-react';
import { botStatusQuery, resumeBotMutation } from '#core/data/botControl';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';

/** Shown while manual and automatic trading are paused. Grid and DCA bots keep running. */
export function BotsPausedBanner() {
  const t = useTranslate();
  const { data: status } = useServiceQuery(botStatusQuery());
  const { run, pending } = useServiceMutation(resumeBotMutation);
  // Either flag is enough, and an unloaded status shows nothing. If both are set, the emergency
  // title wins.
  if (!status?.auto_paused && !status?.emergency_active) return null;

  return (
    <Note
      tone="warn"
      icon={Pause}
      role="status"
      end={
        <Button size="sm" busy={pending} onClick={() => run()}>
          {pending ? '…' : t('jedaBanner.cta')}
        </Button>
      }
    >
      <b className="m">{t(status.emergency_active ? 'jedaBanner.titleEmergency' : 'jedaBanner.title')}</b>{' '}
      {t('jedaBanner.body')}
    </Note>
  );
}
