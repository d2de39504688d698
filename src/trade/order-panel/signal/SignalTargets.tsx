/*
 * Folds three target fields into one button that opens a popover. The closed button shows the
 * first target and how many others are filled in, and the frame around it carries the error, so an
 * unclear target is noticed without opening anything. Each keystroke goes straight into the form
 * through `change`.
 */
import { ChevronDown } from 'lucide-react';
import { memo } from 'react';
import { PriceField } from '#blocks/prices/PriceField';
import { isUnclearPrice } from '#engines/orders/isUnclearPrice';
import type { SignalForm } from '#engines/orders/SignalForm';
import { nearTarget, type SignalLevels } from '#engines/orders/signalLevels';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { FieldFrame } from '#ui/FieldFrame';
import { Icon } from '#ui/Icon';
import { Popover } from '#ui/overlays/Popover';
import type { OwnSignalForm } from './useSignalForm';

/**
 * Takes the three texts instead of the form, so that `memo` can compare them one by one. Typing in
 * another field then renders the targets only if `near` or `change` is different.
 */
interface SignalTargetsProps
  extends Pick<SignalForm, 'sigTp1' | 'sigTp2' | 'sigTp3'>,
    Pick<OwnSignalForm, 'change'>,
    Pick<SignalLevels, 'near'> {}

/** Up to three prices for taking profit. */
export const SignalTargets = memo(function SignalTargets({ sigTp1, sigTp2, sigTp3, near, change }: SignalTargetsProps) {
  const t = useTranslate();
  // With "110", "120" and an empty third text this is 1, and the button reads "110 +1". If only
  // the first is empty, it reads "— +2". Unclear texts count too, as only an empty one is left
  // out.
  const more = [sigTp2, sigTp3].filter((text) => text !== '').length;
  const title = t('orderPanel.tpTargetsAria');
  // The error check and the `market` of each field use the same `nearTarget` of that text, so both
  // judge it by one reference price. Closing the popover neither saves nor reverts: the form
  // already has the texts.
  return (
    <FieldFrame
      label={t('orderPanel.takeProfitLabel')}
      error={
        [sigTp1, sigTp2, sigTp3].some((text) => isUnclearPrice(text, nearTarget(text, near))) &&
        t('orderPanel.tpUnclear')
      }
    >
      {(control) => (
        <Popover
          title={title}
          align="end"
          trigger={
            <button {...control} type="button" className="select box">
              <span className="n ell">
                {sigTp1 || '—'}
                {more > 0 && ` +${more}`}
              </span>
              <Icon of={ChevronDown} size="s" />
            </button>
          }
        >
          {(close) => (
            <div className="signal-targets">
              <p>
                <b>{t('orderPanel.tpAnchorTitle')}</b>
                <span className="mu">{t('orderPanel.tpAnchorSub')}</span>
              </p>
              <PriceField
                label="TP1"
                info={<span title={t('orderPanel.tp1Required')}>*</span>}
                hint={t('orderPanel.tp1Hint')}
                unit="USDT"
                market={nearTarget(sigTp1, near)}
                value={sigTp1}
                onChange={(text) => change({ sigTp1: text })}
              />
              <PriceField
                label="TP2"
                info={<span className="mu">{t('orderPanel.tpOptional')}</span>}
                hint={t('orderPanel.tp2Hint')}
                unit="USDT"
                market={nearTarget(sigTp2, near)}
                value={sigTp2}
                onChange={(text) => change({ sigTp2: text })}
              />
              <PriceField
                label="TP3"
                info={<span className="mu">{t('orderPanel.tpOptional')}</span>}
                hint={t('orderPanel.tp3Hint')}
                unit="USDT"
                market={nearTarget(sigTp3, near)}
                value={sigTp3}
                onChange={(text) => change({ sigTp3: text })}
              />
              <Button onClick={close}>{t('ui.close')}</Button>
            </div>
          )}
        </Popover>
      )}
    </FieldFrame>
  );
});
