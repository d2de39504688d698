interface Channel {
  readonly tell: (message: unknown) => void;
  readonly hear: (listener: (message: unknown) => void) => void;
}

/** Exchanges messages with the other tabs of this browser. Does nothing where blocked cookies prevent that. */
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
