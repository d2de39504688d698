import { createStore } from '#base/createStore';

export interface Toast {
  readonly id: number;
  readonly message: string;
  readonly variant: 'info' | 'success' | 'error' | 'warning';
  /** Milliseconds until it closes. With 0 or less it stays until the user closes it. */
  readonly durationMs: number;
  /** A button, which runs `onClick` and closes the toast. */
  readonly action?: { readonly label: string; readonly onClick: () => void };
  /** Event of the notice that reports the same. */
  readonly event?: string;
}

type ToastOptions = Partial<Pick<Toast, 'durationMs' | 'action' | 'event'>>;

interface ToastState {
  /** Oldest first. */
  readonly toasts: readonly Toast[];
  /** Returns the id of the new toast. */
  push(toast: Pick<Toast, 'message'> & Partial<Pick<Toast, 'variant'>> & ToastOptions): number;
  dismiss(id: number): void;
  clear(): void;
}

let lastId = 0;

export const toastStore = createStore<ToastState>({ name: 'toasts', perUser: true }, (set) => ({
  toasts: [],
  push({ variant = 'info', durationMs = 4000, ...rest }) {
    lastId += 1;
    const toast: Toast = { ...rest, id: lastId, variant, durationMs };
    set(({ toasts }) => ({ toasts: [...toasts, toast] }));
    return toast.id;
  },
  dismiss: (id) => set(({ toasts }) => ({ toasts: toasts.filter((toast) => toast.id !== id) })),
  clear: () => set({ toasts: [] }),
}));

const say = (variant: Toast['variant']) => (message: string, options?: ToastOptions) =>
  toastStore.getState().push({ ...options, message, variant });

/** Shows a message to the user: `toast.success(t('…'))`. Returns the toast's id. */
export const toast = {
  info: say('info'),
  success: say('success'),
  warning: say('warning'),
  error: say('error'),
  dismiss: (id: number) => toastStore.getState().dismiss(id),
  clear: () => toastStore.getState().clear(),
};
