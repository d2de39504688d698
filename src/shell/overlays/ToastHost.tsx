import { useStore } from 'zustand';
import { toastStore } from '#core/stores/toastStore';
import { ToastList } from '#ui/overlays/ToastList';

/** Shows what the data layer and the screens have to say. */
export function ToastHost() {
  const { toasts, dismiss } = useStore(toastStore);
  return <ToastList toasts={toasts} onDismiss={dismiss} />;
}
