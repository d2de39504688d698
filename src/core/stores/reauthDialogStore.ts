import { createStore } from '#base/createStore';

interface ReauthDialog {
  readonly open: boolean;
  /** Whether to sign in again, or to set up two-factor sign-in first. */
  readonly mode: 'reauth' | 'setup2fa';
  /** Name of the operation that the service refused. */
  readonly operationLabel: string | null;
  /** The refused operation waits for the sign-in, and then goes on by itself. */
  readonly isAwaited: boolean;
  /** The dialog was closed because the user has signed in again. */
  readonly hasSucceeded: boolean;
}

interface ReauthDialogState extends ReauthDialog {
  openReauth(operationLabel?: string | null, mode?: ReauthDialog['mode']): void;
  close(): void;
  succeed(): void;
}

const CLOSED: ReauthDialog = {
  open: false,
  mode: 'reauth',
  operationLabel: null,
  isAwaited: false,
  hasSucceeded: false,
};

export const reauthDialogStore = createStore<ReauthDialogState>({ name: 'reauthDialog', perUser: true }, (set) => ({
  ...CLOSED,
  openReauth: (operationLabel = null, mode = 'reauth') => set({ ...CLOSED, open: true, mode, operationLabel }),
  close: () => set(CLOSED),
  succeed: () => set({ ...CLOSED, hasSucceeded: true }),
}));
