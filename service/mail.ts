export interface Mail {
  readonly to: string;
  readonly subject: string;
  readonly text: string;
  /** Where the mail leads, within the client. */
  readonly link: string;
}

export type SendMail = (mail: Mail) => void;

/** No mail leaves this machine: what would be sent is printed. */
export function createMail(print: (line: string) => void): SendMail {
  return ({ to, subject, text, link }) => print(`  E-mail to ${to}: ${subject}\n    ${text} ${link}\n`);
}
