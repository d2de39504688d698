/*
 * Shows the opening step: a heading and a plain list of cards, with nothing to choose and so no
 * props. Titles and descriptions are translated, but the badges appear exactly as written above.
 */
import { KeyRound, Percent, ShieldCheck } from 'lucide-react';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { Tag } from '#ui/Tag';
import { StepHead } from './StepHead';
import './choices.css';

/** Promises of the service. */
const PILLARS = [
  { text: 'Encrypted', Drawing: KeyRound, badge: 'read + trade only' },
  { text: 'Breaker', Drawing: ShieldCheck, badge: 'auto-pause at -3%' },
  { text: 'Fees', Drawing: Percent, badge: '0.05% flat' },
] as const;

/**
 * `text` is never displayed itself. `Fees` becomes the class `fees` and the keys
 * `onboarding.pillarFeesTitle` and `onboarding.pillarFeesDesc`, so renaming it means renaming
 * those too.
 */
export function WelcomeStep() {
  const t = useTranslate();
  return (
    <>
      <StepHead step="welcome" />
      <ul className="onb-cards">
        {PILLARS.map(({ text, Drawing, badge }) => (
          <li key={text} className={`onb-card ${text.toLowerCase()}`}>
            <span className="row">
              <Icon of={Drawing} size="l" />
              <b className="onb-name">{t(`onboarding.pillar${text}Title`)}</b>
            </span>
            <span className="f2">{t(`onboarding.pillar${text}Desc`)}</span>
            <span>
              <Tag>{badge}</Tag>
            </span>
          </li>
        ))}
      </ul>
    </>
  );
}
