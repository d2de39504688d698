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

/** Short messages in the corner, above everything else. Whoever draws it says which, and drops them when told. */
export function ToastList({ toasts, onDismiss }: ToastListProps) {
  const t = useTranslate();
  if (toasts.length === 0) return null;
  return createPortal(
    <section className="toast-container" aria-label={t('toast.region_aria')}>
      {toasts.map((toast) => (
        <ToastItem key={toast.id} toast={toast} onDismiss={onDismiss} />
      ))}
    </section>,
    overlayRoot(),
  );
}
