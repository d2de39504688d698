/*
 * Draws two buttons: pause or resume, depending on `isPaused`, and an emergency stop that is there
 * in both cases. A click only starts the matching mutation. Nothing here changes `isPaused`, so
 * pause gives way to resume only when the parent passes a new value.
 */
import { emergencyStopMutation, pauseBotMutation, resumeBotMutation } from '#core/data/botControl';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import './botControls.css';

interface BotControlsProps {
  readonly isPaused: boolean;
}

/**
 * For administrators: pauses manual and automatic trading, or also closes the automatic positions at once. Grid and DCA
 * bots keep running.
 */
export function BotControls({ isPaused }: BotControlsProps) {
  const t = useTranslate();
  // Three separate mutations, so that each button shows only its own progress. A pause that is
  // still pending does not mark the emergency stop as busy.
  const pausing = useServiceMutation(pauseBotMutation);
  const resuming = useServiceMutation(resumeBotMutation);
  const stopping = useServiceMutation(emergencyStopMutation);

  return (
    <div className="bot-controls">
      {isPaused ? (
        <Button busy={resuming.pending} onClick={() => resuming.run()}>
          {t('jedaBanner.cta')}
        </Button>
      ) : (
        <Button busy={pausing.pending} title={t('botStatus.pauseTitle')} onClick={() => pausing.run()}>
          {t(pausing.pending ? 'botStatus.pausing' : 'botStatus.pauseAuto')}
        </Button>
      )}
      <Button
        look="danger"
        busy={stopping.pending}
        title={t('botStatus.emergencyTitle')}
        onClick={() => stopping.run()}
      >
        {t(stopping.pending ? 'botStatus.stopping' : 'botStatus.emergency')}
      </Button>
    </div>
  );
}
