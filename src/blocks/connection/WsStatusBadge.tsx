/*
 * Turns the state of a socket into a coloured dot, a short label and a tooltip. `LOOKS` picks the
 * tone and the translation keys by state, and `diag` adds technical details to the tooltip only.
 * The component keeps no state, so it shows just what the parent passes.
 */
import type { SocketDiag, SocketState } from '#core/realtime/ReconnectingSocket';
import { useTranslate } from '#i18n/useTranslate';
import { Dot } from '#ui/Dot';
import type { Tone } from '#ui/tone';
import './wsStatusBadge.css';

interface Look {
  readonly tone: Tone;
  /** Text beside the dot. None while the connection works. */
  readonly label?: string;
  readonly title: string;
}

/**
 * `Record` makes the compiler demand an entry for each `SocketState`. The labels and titles are
 * translation keys, which go through `t` before they are shown.
 */
const LOOKS: Readonly<Record<SocketState, Look>> = {
  open: { tone: 'bull', title: 'wsStatus.titleConnected' },
  connecting: { tone: 'warn', label: 'wsStatus.labelConnecting', title: 'wsStatus.titleConnecting' },
  error: { tone: 'bear', label: 'wsStatus.labelReauth', title: 'wsStatus.titleReauth' },
  closed: { tone: 'warn', label: 'wsStatus.labelReconnecting', title: 'wsStatus.titleReconnecting' },
};

interface WsStatusBadgeProps {
  readonly state: SocketState;
  readonly diag: SocketDiag;
}

/** State of the private socket, which reports changes of the user's own data. The tooltip holds details for support. */
export function WsStatusBadge({ state, diag }: WsStatusBadgeProps) {
  const t = useTranslate();
  const { tone, label, title } = LOOKS[state];
  const { closeCode, attempt, closeReason } = diag;
  // A close reason is shown only together with a code or an attempt. Code 1006 with 3 attempts
  // adds `#1006` and the text for attempt 3; an attempt of 0 gives false and an empty reason stays
  // empty, and `filter(Boolean)` below drops both, so no stray separators appear.
  const details =
    closeCode !== null || attempt > 0
      ? [closeCode !== null && `#${closeCode}`, attempt > 0 && t('wsStatus.diagAttempt', { n: attempt }), closeReason]
      : [];
  return (
    <span
      className={`ws-status-badge ${state}`}
      role="status"
      aria-label={t('wsStatus.ariaBadge', { state: t(title) })}
      title={[t(title), ...details].filter(Boolean).join(' · ')}
    >
      <Dot tone={tone} />
      {label && <span className="label">{t(label)}</span>}
    </span>
  );
}
