import { vi } from 'vitest';

/** Stands in for the service's end of every socket that is opened in a unit test. */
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

  /** The client's own close. Its event comes late, as in a browser. */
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

/** Answers the sockets that will be opened, the latest last. */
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
    /** Those that are neither closed nor closing. */
    living: () => sockets.filter(({ readyState }) => readyState < 2),
  };
}
