/*
 * Offers the button for the emergency stop and reports below the help text how it went. Each
 * outcome, whether a report from the service or an error, ends in the one `result` state that
 * ResultLine displays. The button is busy while the mutation is pending.
 */
import { TriangleAlert } from 'lucide-react';
import { useState } from 'react';
import { botSummaryQuery, emergencyStopMutation } from '#core/data/botControl';
import { emergencyOutcome } from '#core/format/emergencyOutcome';
import { refusalText } from '#core/format/refusalText';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { EMERGENCY_STOP_WORD } from '#records/botControl';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { type Result, ResultLine } from './ResultLine';

export function EmergencyClose() {
  const t = useTranslate();
  // If the positions can't be loaded for the question, it names this count.
  useServiceQuery(botSummaryQuery());
  const { run, pending } = useServiceMutation(emergencyStopMutation);
  // Null before the first attempt, and again from the start of each further one, so that an old
  // outcome does not stand beside a running attempt.
  const [result, setResult] = useState<Result | null>(null);

  function press(): void {
    // An answer from the service is not yet a full success. With a failed_count of 0 the result is
    // ok; with 1 it is marked as not ok, although the request itself went through.
    // emergencyOutcome words the report in both cases, while refusalText is for requests that
    // ended in an error.
    run(undefined, {
      onStart: () => setResult(null),
      onSuccess: (report) => setResult({ isOk: report.failed_count === 0, text: emergencyOutcome(report) }),
      onError: (error) => setResult({ isOk: false, text: refusalText(error) }),
    });
  }

  return (
    <section className="permanent">
      <header>
        <h3 className="dn">
          <span className="vh">⚠</span>
          <Icon of={TriangleAlert} />
          {t('dangerPanel.permanentActionsTitle')}
        </h3>
        <p className="hint">{t('dangerPanel.permanentActionsSub')}</p>
      </header>
      <div>
        <h4>{t('dangerPanel.emergencyFieldLabel')}</h4>
        <p className="hint">{t('dangerPanel.emergencyFieldHelp', { word: EMERGENCY_STOP_WORD })}</p>
        <ResultLine result={result} sign="⚠" />
      </div>
      <Button look="danger" busy={pending} onClick={press}>
        {t(pending ? 'dangerPanel.emergencyBtnPending' : 'dangerPanel.emergencyBtnIdle')}
      </Button>
    </section>
  );
}
