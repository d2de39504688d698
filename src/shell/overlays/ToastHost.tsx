import { useStore } from 'zustand';
import { toastStore } from '#core/stores/toastStore';
import { ToastList } from '#ui/overlays/ToastList';

/** Shows the toasts of the data layer and the screens. */
export function ToastHost() {
  const { toasts, dismiss } = useStore(toastStore);
  return <ToastList toasts={toasts} onDismiss={dismiss} />;
}
