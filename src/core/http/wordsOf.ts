/**
 * How the page begins that a gateway sends for a service that is down, and what stands for a body that cannot be read.
 */
const NO_WORDS = /^\s*(?:$|<(?:!doctype|!--|\?xml|html|head|body|center|h1|HTTP \d))/i;

/** A text that can be shown to the user, like an exchange's "<5 USDT is too little". */
export function wordsOf(value: unknown): string | null {
  return typeof value === 'string' && !NO_WORDS.test(value) ? value : null;
}
