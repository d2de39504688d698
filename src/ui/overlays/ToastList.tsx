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
 * Short messages in the corner, above everything else. The parent holds the list and removes a toast when `onDismiss`
 * is called. Screen readers announce only what is added to an existing region, so the region stays when it is empty.
 * Its `aria-live` is explicit because an open dialog hides everything else on the page from them.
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
