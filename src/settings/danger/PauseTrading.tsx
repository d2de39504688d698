/*
 * Shows a button to pause or to resume automatic trading, whichever fits the status, and the
 * result of the last press. Both buttons share `press` and the `result` state, but each has its
 * own mutation and pending flag. The choice of button follows the status query alone: a success
 * here sets only the message, so the button changes when the query brings a new status.
 */
import { useState } from 'react';
import { botStatusQuery, pauseBotMutation, resumeBotMutation } from '#core/data/botControl';
import { refusalText } from '#core/format/refusalText';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { type Result, ResultLine } from './ResultLine';

export function PauseTrading() {
  const t = useTranslate();
  const { data: status, isPending } = useServiceQuery(botStatusQuery());
  const pausing = useServiceMutation(pauseBotMutation);
  const resuming = useServiceMutation(resumeBotMutation);
  const [result, setResult] = useState<Result | null>(null);

  // Takes the mutation to run and the text key for a success without a message. `||` also skips an
  // empty message, so '' leads to t(done). As both actions write to the same state, starting one
  // clears what the other reported.
  function press({ run }: typeof pausing, done: string): void {
    run(undefined, {
      onStart: () => setResult(null),
      onSuccess: ({ message }) => setResult({ isOk: true, text: message || t(done) }),
      onError: (error) => setResult({ isOk: false, text: refusalText(error) }),
    });
  }

  // Only an explicit true offers to resume. With an unknown status the button for pausing appears,
  // disabled as long as the query is pending. If the query ends without a status, that button can
  // be pressed, so pausing does not depend on knowing the status.
  return (
    <section>
      <header>
        <h3>{t('dangerPanel.pauseCardTitle')}</h3>
        <p className="hint">{t('dangerPanel.pauseCardSub')}</p>
      </header>
      <div>
        <h4>{t('dangerPanel.pauseFieldLabel')}</h4>
        <p className="hint">{t('dangerPanel.pauseFieldHelp')}</p>
        <ResultLine result={result} />
      </div>
      {status?.auto_paused === true ? (
        <div className="some">
          <span className="dn">{t('dangerPanel.pauseStateAktif')}</span>
          <Button look="primary" busy={resuming.pending} onClick={() => press(resuming, 'dangerPanel.resumeDefaultOk')}>
            {t(resuming.pending ? 'dangerPanel.resumeBtnPending' : 'dangerPanel.resumeBtnIdle')}
          </Button>
        </div>
      ) : (
        <Button
          disabled={isPending}
          busy={pausing.pending}
          onClick={() => press(pausing, 'dangerPanel.pauseDefaultOk')}
        >
          {t(pausing.pending ? 'dangerPanel.pauseBtnPending' : 'dangerPanel.pauseBtnIdle')}
        </Button>
      )}
    </section>
  );
}
