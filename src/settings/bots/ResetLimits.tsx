/*
 * Shows a button that resets the limits, and adds to the reset mutation an `asks` method that
 * describes the question for the user. While the reset is pending, the button is busy and has
 * another label.
 */
import { resetRiskOverridesMutation, riskOverridesQuery } from '#core/data/risk';
import { MISSING } from '#core/format/writeNumber';
import { queryClient } from '#core/query/queryClient';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

const resetAfterQuestion = {
  ...resetRiskOverridesMutation,
  // A method rather than a fixed object, so that the texts and the current risk are looked up when
  // the question is built, not when the module loads.
  asks() {
    // Reads the cache and starts no request. If nothing is cached, or the risk is null or 0, the
    // question shows MISSING; 1.5 appears as "1.5%".
    const risk = queryClient.getQueryData(riskOverridesQuery().queryKey)?.risk_pct_per_trade;
    return {
      title: translate('botConfigPanel.resetButton'),
      fields: [{ k: translate('botConfigPanel.riskPresetLabel'), v: risk ? `${risk}%` : MISSING }],
      consequences: [translate('botConfigPanel.resetConfirm')],
      confirmLabel: translate('botConfigPanel.resetButton'),
    };
  },
};

export function ResetLimits() {
  const t = useTranslate();
  const { run, pending } = useServiceMutation(resetAfterQuestion);
  return (
    <footer>
      <Button look="quietDanger" busy={pending} onClick={() => run()}>
        {t(pending ? 'botConfigPanel.resetButtonPending' : 'botConfigPanel.resetButton')}
      </Button>
    </footer>
  );
}
