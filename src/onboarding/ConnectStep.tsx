/*
 * Lets the user pick an exchange and enter a key for it. The choice goes up through a callback and
 * comes back as a property; only then do the key form and the checklist appear. Nothing is stored
 * here, and the form reports typed text straight to the parent.
 */
import { Check } from 'lucide-react';
import type { ReactNode } from 'react';
import { ExchangeTiles } from '#blocks/exchange-keys/ExchangeTiles';
import { IpAddresses } from '#blocks/exchange-keys/IpAddresses';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import type { ConnectableExchange } from '#records/exchangeKeys';
import { Icon } from '#ui/Icon';
import { KeyForm } from './KeyForm';
import { StepHead } from './StepHead';
import './connectStep.css';

interface ConnectStepProps {
  readonly exchange: ConnectableExchange | undefined;
  /**
   * The parent may ask about a typed key first, so the marked tile changes only when the new
   * exchange comes back.
   */
  readonly onChoose: (slug: string) => void;
  /** Called with whether there is a typed key that isn't saved. */
  readonly onTyped: (isTyped: boolean) => void;
}

const BOLD = { b: (run: ReactNode) => <b>{run}</b> };
/**
 * Endings of translation keys: "Read" becomes "onboarding.checklistRead". An entry needs a text
 * under that name.
 */
const CHECKS = ['Read', 'Trade', 'Withdraw', 'IpWhitelist'];

export function ConnectStep({ exchange, onChoose, onTyped }: ConnectStepProps) {
  const t = useTranslate();
  // The form has the slug as its key, so another exchange mounts a new form and a secret typed for
  // one can't be sent to the other.
  return (
    <div className="onb-connect">
      <div>
        <StepHead step="connect" />
        <ExchangeTiles
          label={t('onboarding.connectTitle')}
          look="rows"
          value={exchange?.slug ?? null}
          onChange={onChoose}
          detail={t('onboarding.exchMetaPerpSpot')}
        />
      </div>
      {exchange && (
        <>
          <KeyForm key={exchange.slug} exchange={exchange} onTyped={onTyped} />
          <section className="onb-checks">
            <h2 className="onb-name">{t('onboarding.checklistTitle')}</h2>
            <ul>
              {CHECKS.map((check) => (
                <li key={check}>
                  <span className="vh">✓ </span>
                  <Icon of={Check} size="s" />
                  <span>
                    <RichText text={`onboarding.checklist${check}`} tags={BOLD} />
                  </span>
                </li>
              ))}
            </ul>
            <IpAddresses />
          </section>
        </>
      )}
    </div>
  );
}
