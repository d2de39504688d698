import { createECDH } from 'node:crypto';

/** What a browser shows of a notice while no page is open. */
export interface PushMessage {
  readonly title: string;
  readonly body: string;
  /** Where a press on it leads, within the client. */
  readonly url: string;
  readonly tag: string;
}

export type SendPush = (to: string, message: PushMessage) => void;

/** Pushes travel through other companies' servers, so none leave this machine: what would be sent is printed. */
export const createPush =
  (print: (line: string) => void): SendPush =>
  (to, message) =>
    print(`  Push to ${to}: ${JSON.stringify(message)}`);

/** Browsers make an address for pushes only with a key like this. Nobody keeps its other half. */
export const PUSH_KEY = createECDH('prime256v1').generateKeys('base64url');
