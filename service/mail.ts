export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  /** Where the mail leads, within the client. */
  readonly path: string;
}

export type SendMail = (mail: Mail) => void;

/** No mail leaves this machine: what would be sent is printed, with a link that works. */
export function createMail(print: (line: string) => void, clientOrigin: () => string): SendMail {
  return ({ to, subject, text, path }) =>
    print(`  E-mail to ${to}: ${subject}\n    ${text} ${clientOrigin()}${path}\n`);
}
