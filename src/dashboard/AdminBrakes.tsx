/*
 * Lets an administrator pause automatic trading or trigger the emergency stop, each after a
 * confirmation in a dialog. A button calls `ask`, which prepares the question and stores it with
 * its time; the dialog then calls `confirm`, which sends the request or, if the question is too
 * old, asks anew. The dialog closes on success, so after a failure it is still there to confirm
 * again.
 */
import { OctagonX, Pause } from 'lucide-react';
import { useRef, useState } from 'react';
import { useStore } from 'zustand';
import { isRecent } from '#base/isRecent';
import { QUESTION_LIMIT_MS } from '#base/timeLimits';
import { ConfirmDangerDialog } from '#blocks/confirm-danger/ConfirmDangerDialog';
import { botSummaryQuery, emergencyStopMutation, pauseBotMutation } from '#core/data/botControl';
import { emergencyStopQuestion, pauseQuestion } from '#core/data/botControlQuestions';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { authStore } from '#core/session/authStore';
import { isAdministrator } from '#core/session/isAdministrator';
import type { Question } from '#core/stores/questionStore';
import { useTranslate } from '#i18n/useTranslate';
import type { UnixMs } from '#records/units';
import { Button } from '#ui/Button';
import { PanelHead } from '#ui/PanelHead';

/** This component asks by itself, because its question stays open until the request succeeds, to be confirmed again. */
const ASKED_HERE = { asks: undefined };
/**
 * `ASKED_HERE` must come last in the spread, or the mutation's own `asks` would win and the user
 * could be asked twice.
 */
const pause = { ...pauseBotMutation, ...ASKED_HERE };
const emergencyStop = { ...emergencyStopMutation, ...ASKED_HERE };

interface Asked {
  readonly about: 'pause' | 'emergency';
  readonly question: Question;
  /**
   * Serves as the age of the question and as the dialog's key, so a new question mounts a new
   * dialog with nothing typed in it.
   */
  readonly at: UnixMs;
}

/** Buttons for administrators that pause or stop all automatic trading. */
export function AdminBrakes() {
  // The hooks are in `Brakes`, so for other users neither the summary query nor the mutations are
  // set up.
  return useStore(authStore, ({ user }) => isAdministrator(user)) && <Brakes />;
}

function Brakes() {
  const t = useTranslate();
  const autoCount = useServiceQuery(botSummaryQuery()).data?.auto_count;
  const pausing = useServiceMutation(pause);
  const stopping = useServiceMutation(emergencyStop);
  const [asked, setAsked] = useState<Asked | null>(null);
  // Kept apart from `asked`, so that closing leaves the question in place and the dialog stays
  // mounted with `open` false.
  const [isOpen, setIsOpen] = useState(false);
  /** True while the positions for the question are looked up. A second question would delete the word typed by then. */
  const isAsking = useRef(false);
  // Repeats the ref for display, since changing a ref renders nothing. The ref is still needed: it
  // blocks a second click that arrives before the next render.
  const [isLooking, setIsLooking] = useState(false);
  const close = () => setIsOpen(false);

  async function ask(about: Asked['about']): Promise<void> {
    if (isAsking.current) return;
    isAsking.current = true;
    setIsLooking(true);
    const question = about === 'pause' ? pauseQuestion() : await emergencyStopQuestion(autoCount);
    isAsking.current = false;
    setIsLooking(false);
    // Taken after the lookup, so a slow answer does not use up the time that the user has to
    // confirm.
    setAsked({ about, question, at: Date.now() });
    setIsOpen(true);
  }
  // When it asks again, the old dialog stays visible and busy until the new question replaces it.
  function confirm({ about, at }: Asked): void {
    // Other positions may be open by now, so ask again.
    if (!isRecent(at, QUESTION_LIMIT_MS)) ask(about);
    else (about === 'pause' ? pausing : stopping).run(undefined, { onSuccess: close });
  }
  return (
    <section>
      <PanelHead title={t('dash.adminBrakes')} />
      <div className="body row">
        <Button icon={Pause} busy={pausing.pending} onClick={() => ask('pause')}>
          {t(pausing.pending ? 'botStatus.pausing' : 'botStatus.pauseAuto')}
        </Button>
        <Button look="danger" icon={OctagonX} busy={isLooking || stopping.pending} onClick={() => ask('emergency')}>
          {t(stopping.pending ? 'botStatus.stopping' : 'botStatus.emergency')}
        </Button>
      </div>
      {asked && (
        <ConfirmDangerDialog
          key={asked.at}
          {...asked.question}
          open={isOpen}
          busy={isLooking || pausing.pending || stopping.pending}
          onConfirm={() => confirm(asked)}
          onClose={close}
        />
      )}
    </section>
  );
}
