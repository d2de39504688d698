import { useRef } from 'react';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { emergencyStopMutation, pauseBotMutation, resumeBotMutation } from '#core/data/botControl';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { EMERGENCY_STOP_WORD } from '#records/botControl';
import { Button } from '#ui/Button';
import { buildEmergencyStopConfirm } from './buildEmergencyStopConfirm';
import { buildResumeConfirm } from './buildResumeConfirm';
import './botControls.css';

interface BotControlsProps {
  readonly isPaused: boolean;
  /** The open positions of the automatic trading, as far as they are known. */
  readonly autoCount: number | undefined;
}

/** For administrators: holds the automatic trading, or ends it at once with all that it has open. */
export function BotControls({ isPaused, autoCount }: BotControlsProps) {
  const t = useTranslate();
  const { confirm, confirmDangerHost } = useConfirmDanger();
  const pausing = useServiceMutation(pauseBotMutation);
  const resuming = useServiceMutation(resumeBotMutation);
  const stopping = useServiceMutation(emergencyStopMutation);
  const isBuilding = useRef(false);

  async function pause(): Promise<void> {
    const isConfirmed = await confirm({
      title: t('botStatus.modalPauseTitle'),
      consequences: [
        <RichText key="pause" text="botStatus.pauseBanner" tags={{ b: (run) => <b className="m">{run}</b> }} />,
      ],
      confirmLabel: t('botStatus.confirmPause'),
    });
    if (isConfirmed) pausing.run();
  }

  async function resume(): Promise<void> {
    if (await confirm(buildResumeConfirm())) resuming.run();
  }

  async function stop(): Promise<void> {
    // A second click would put another question in place of the one that is being answered.
    if (isBuilding.current) return;
    isBuilding.current = true;
    const question = await buildEmergencyStopConfirm(autoCount);
    isBuilding.current = false;
    if (await confirm(question)) stopping.run({ confirm: EMERGENCY_STOP_WORD });
  }

  return (
    <div className="bot-controls">
      {isPaused ? (
        <Button busy={resuming.pending} onClick={resume}>
          {t('jedaBanner.cta')}
        </Button>
      ) : (
        <Button busy={pausing.pending} title={t('botStatus.pauseTitle')} onClick={pause}>
          {t(pausing.pending ? 'botStatus.pausing' : 'botStatus.pauseAuto')}
        </Button>
      )}
      <Button look="danger" busy={stopping.pending} title={t('botStatus.emergencyTitle')} onClick={stop}>
        {t(stopping.pending ? 'botStatus.stopping' : 'botStatus.emergency')}
      </Button>
      {confirmDangerHost}
    </div>
  );
}
