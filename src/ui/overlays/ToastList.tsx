import { createPortal } from 'react-dom';
import { useTranslate } from '#i18n/useTranslate';
import { overlayRoot } from './overlayRoot';
import { type Toast, ToastItem } from './ToastItem';
import './toast.css';

interface ToastListProps {
  /** Oldest first. */
  readonly toasts: readonly Toast[];
  readonly onDismiss: (id: number) => void;
}

/**
 * Short messages in the corner, above everything else. Whoever draws it says which, and drops them when told. Screen
 * readers tell only what comes into a region that was there before, so it stays when it is empty. Its `aria-live` is
 * spelled out because an open dialog hides all else of the page from them.
 */
export function ToastList({ toasts, onDismiss }: ToastListProps) {
  const t = useTranslate();
  return createPortal(
    <div
      className="toast-container"
      role="status"
      aria-live="polite"
      aria-atomic="false"
      aria-label={t('toast.region_aria')}
    >
      {toasts.map((toast) => (
        <ToastItem key={toast.id} toast={toast} onDismiss={onDismiss} />
      ))}
    </div>,
    overlayRoot(),
  );
}
