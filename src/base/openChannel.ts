interface Channel {
  readonly tell: (message: unknown) => void;
  readonly hear: (listener: (message: unknown) => void) => void;
}

/** Speaks to the other tabs of this browser. Where cookies are blocked there may be no way to, and nobody hears. */
export function openChannel(name: string): Channel {
  try {
    const channel = new BroadcastChannel(name);
    return {
      tell: (message) => channel.postMessage(message),
      hear: (listener) => channel.addEventListener('message', ({ data }) => listener(data)),
    };
  } catch {
    return { tell: () => {}, hear: () => {} };
  }
}
