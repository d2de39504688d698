import { createECDH } from 'node:crypto';

/** Push message that a browser shows as a notification. */
export interface PushMessage {
  readonly title: string;
  readonly body: string;
  /** Path in the client that a click on the notification opens. */
  readonly url: string;
  readonly tag: string;
}

export type SendPush = (to: string, message: PushMessage) => void;

/** Prints pushes instead of sending them, because they would travel through other companies' servers. */
export const createPush =
  (print: (line: string) => void): SendPush =>
  (to, message) =>
    print(`  Push to ${to}: ${JSON.stringify(message)}`);

/** Public key that browsers need to subscribe to pushes. Its private key is not kept, because nothing is sent. */
export const PUSH_KEY = createECDH('prime256v1').generateKeys('base64url');
