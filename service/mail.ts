export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  /** Path in the client that the mail links to. */
  readonly path: string;
}

export type SendMail = (mail: Mail) => void;

/** Prints each mail with a working link instead of sending it. */
export function createMail(print: (line: string) => void, clientOrigin: () => string): SendMail {
  return ({ to, subject, text, path }) =>
    print(`  E-mail to ${to}: ${subject}\n    ${text} ${clientOrigin()}${path}\n`);
}
