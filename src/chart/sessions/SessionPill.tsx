/*
 * Shows the trading session of the current UTC hour as a toggle button, by the service's clock and
 * not the device's. The parent keeps which sessions are on; a press only reports the session's
 * name.
 */
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import type { SessionName } from '#chart/settings/chartSettings';
import { serviceNow } from '#core/http/serviceClock';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { sessionAt, utcHour } from './tradingSessions';
import './sessionPill.css';

interface SessionPillProps {
  readonly sessionsOn: { readonly [name in SessionName]: boolean };
  readonly onToggleSession: (name: SessionName) => void;
}

/** The current market session. A press shows or hides its bands. */
export function SessionPill({ sessionsOn, onToggleSession }: SessionPillProps) {
  const t = useTranslate();
  // Checked every second, but a tick that gives the same hour causes no new render.
  const hour = useSyncExternalStore(everySecond, () => utcHour(serviceNow() / 1000));
  // sessionAt takes a time in seconds, so hour 8 becomes 28800.
  const session = sessionAt(hour * 3600);
  // In hours without a session there is no pill.
  if (!session) return null;
  const hourText = String(hour).padStart(2, '0');
  return (
    <Button
      look="quiet"
      className="session-pill"
      aria-pressed={sessionsOn[session.name]}
      title={`${t('chartCard.sessionActiveTitle', { hour: hourText })} · ${t('chartCard.sessionToggleHint')}`}
      onClick={() => onToggleSession(session.name)}
    >
      <i className="dot" style={{ color: session.color }} />
      {session.name}
    </Button>
  );
}
