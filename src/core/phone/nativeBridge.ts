type Listen<Event> = (listener: (event: Event) => void) => void;

interface AppPlugin {
  exit(): void;
  info(): Promise<{ readonly build?: unknown }>;
  readonly onBackButton: Listen<void>;
  /** Called when one of the application's own links is opened, like `corvane:…`. */
  readonly onLinkOpened: Listen<{ readonly url: string }>;
}

interface PushPermission {
  readonly receive: 'granted' | 'denied' | 'prompt';
}

interface PushPlugin {
  checkPermission(): Promise<PushPermission>;
  /** Asks the user. */
  requestPermission(): Promise<PushPermission>;
  /** Makes the phone request its push address, which `onRegistered` then gets. */
  register(): Promise<void>;
  readonly onRegistered: Listen<{ readonly token?: unknown }>;
  readonly onNotificationTapped: Listen<{ readonly data?: unknown }>;
}

interface OrientationPlugin {
  lockPortrait(): Promise<void>;
  unlock(): Promise<void>;
}

interface FilePlugin {
  /** Saves a file among the user's own. */
  simpan(file: { readonly nama: string; readonly mime: string; readonly base64: string }): Promise<unknown>;
}

/**
 * Functions of the phone application for these pages, which it shows in a web view. An older version may lack a plugin,
 * or some of its functions.
 */
export interface NativeBridge {
  isNativePlatform(): boolean;
  readonly app?: Partial<AppPlugin>;
  readonly push?: Partial<PushPlugin>;
  readonly orientation?: Partial<OrientationPlugin>;
  readonly SimpanBerkas?: Partial<FilePlugin>;
}

declare global {
  interface Window {
    readonly nativeBridge?: NativeBridge;
  }
}

/** Undefined in a browser. */
export function nativeBridge(): NativeBridge | undefined {
  const bridge = globalThis.window?.nativeBridge;
  return bridge?.isNativePlatform() ? bridge : undefined;
}

export const isNativeApp = () => nativeBridge() !== undefined;
