import { createStore } from '#base/createStore';

interface ReauthDialog {
  readonly open: boolean;
  /** Sign in again, or go and set up two-factor sign-in first. */
  readonly mode: 'reauth' | 'setup2fa';
  /** What the service refused, in words. */
  readonly operationLabel: string | null;
  /** The user has signed in anew, and that has closed it. */
  readonly hasSucceeded: boolean;
}

interface ReauthDialogState extends ReauthDialog {
  openReauth(operationLabel?: string | null, mode?: ReauthDialog['mode']): void;
  close(): void;
  succeed(): void;
}

const CLOSED: ReauthDialog = { open: false, mode: 'reauth', operationLabel: null, hasSucceeded: false };

/** The dialog that asks for a fresh sign-in. */
export const reauthDialogStore = createStore<ReauthDialogState>({ name: 'reauthDialog', perUser: true }, (set) => ({
  ...CLOSED,
  openReauth: (operationLabel = null, mode = 'reauth') => set({ ...CLOSED, open: true, mode, operationLabel }),
  close: () => set(CLOSED),
  succeed: () => set({ ...CLOSED, hasSucceeded: true }),
}));
