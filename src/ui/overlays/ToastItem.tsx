/*
 * Draws one toast and tells the parent when it should go: when its time is up, after its action
 * has run, or when the close button is pressed. All three paths call `onDismiss` with the toast's
 * id. The toast never hides itself, so it stays visible until the parent stops rendering it.
 */
import { Check, CircleX, Info, TriangleAlert, X } from 'lucide-react';
import { useEffect, useEffectEvent } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { type Drawing, Icon } from '#ui/Icon';
import { IconButton } from '#ui/IconButton';

export interface Toast {
  readonly id: number;
  readonly message: string;
  readonly variant: 'info' | 'success' | 'error' | 'warning';
  /** Time until it disappears. With 0 or less it stays until the user dismisses it. */
  readonly durationMs: number;
  readonly action?: { readonly label: string; readonly onClick: () => void };
}

interface ToastStyle {
  readonly icon: Drawing;
  /** Hidden text in place of the icon, so that a copied message keeps it. */
  readonly sign: string;
  /** Sets the colours of the bar, the tint and the rim, see toast.css. */
  readonly className: string;
}

/**
 * The `Record` makes the compiler ask for a style as soon as a variant is added to `Toast`.
 */
export const TOAST_STYLES: Readonly<Record<Toast['variant'], ToastStyle>> = {
  success: { icon: Check, sign: '✓', className: 'toast ok' },
  error: { icon: CircleX, sign: '✕', className: 'toast bad' },
  info: { icon: Info, sign: 'ℹ', className: 'toast' },
  warning: { icon: TriangleAlert, sign: '⚠', className: 'toast warn' },
};

interface ToastItemProps {
  readonly toast: Toast;
  readonly onDismiss: (id: number) => void;
}

export function ToastItem({ toast, onDismiss }: ToastItemProps) {
  const t = useTranslate();
  const { id, message, variant, durationMs, action } = toast;
  const { icon, sign, className } = TOAST_STYLES[variant];

  // Calls the latest `onDismiss` without being a dependency of the effect. Otherwise a parent that
  // passes a new function at each render would restart the countdown each time.
  const timeIsUp = useEffectEvent(onDismiss);
  useEffect(() => {
    if (durationMs <= 0) return;
    const timer = setTimeout(() => timeIsUp(id), durationMs);
    // Also runs on unmount, so a toast closed by hand is not dismissed again later.
    return () => clearTimeout(timer);
  }, [id, durationMs]);

  // The order matters: if the action throws, `onDismiss` is not reached and the toast stays.
  const act = () => {
    action?.onClick();
    onDismiss(id);
  };
  return (
    <div className={className} {...(variant === 'error' && { role: 'alert', 'aria-live': 'assertive' })}>
      <span className="sign" aria-hidden="true">
        <span className="vh">{sign}</span>
        <Icon of={icon} />
      </span>
      <span className="message">{message}</span>
      {action && (
        <button type="button" className="action" onClick={act}>
          {action.label}
        </button>
      )}
      <IconButton icon={X} label={t('toast.dismiss_aria')} onClick={() => onDismiss(id)} />
    </div>
  );
}
