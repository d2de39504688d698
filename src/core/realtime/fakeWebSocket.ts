import { vi } from 'vitest';

/** The service's end of a socket in unit tests. */
class FakeWebSocket extends EventTarget {
  static readonly OPEN = 1;
  readonly url: string;
  readonly said: unknown[] = [];
  readyState = 0;

  constructor(url: string) {
    super();
    this.url = url;
    sockets.push(this);
  }

  send(text: string): void {
    this.said.push(JSON.parse(text));
  }

  /** Closed by the client. As in a browser, the event comes later. */
  close(): void {
    this.readyState = 2;
    setTimeout(() => this.end(1000), 50);
  }

  open(): void {
    this.readyState = 1;
    this.dispatchEvent(new Event('open'));
  }

  receive(data: unknown): void {
    const text = typeof data === 'object' && !(data instanceof Blob) ? JSON.stringify(data) : data;
    this.dispatchEvent(new MessageEvent('message', { data: text }));
  }

  end(code: number, reason = ''): void {
    this.readyState = 3;
    this.dispatchEvent(Object.assign(new Event('close'), { code, reason, wasClean: code !== 1006 }));
  }
}

const sockets: FakeWebSocket[] = [];

/** Replaces `WebSocket`. Returns the sockets that are opened from now on, the latest last. */
export function stubWebSocket() {
  sockets.length = 0;
  vi.stubGlobal('WebSocket', FakeWebSocket);
  return {
    sockets,
    latest(): FakeWebSocket {
      const socket = sockets.at(-1);
      if (!socket) throw new Error('No socket was opened');
      return socket;
    },
    /** The sockets that are neither closed nor closing. */
    living: () => sockets.filter(({ readyState }) => readyState < 2),
  };
}
