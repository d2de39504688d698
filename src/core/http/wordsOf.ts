/** Start of the page that a gateway sends if the service is down, and of the text that replaces an unreadable body. */
const NO_WORDS = /^\s*(?:$|<(?:!doctype|!--|\?xml|html|head|body|center|h1|HTTP \d))/i;

/** A text that can be shown to the user, like an exchange's "<5 USDT is too little"; null for anything else. */
export function wordsOf(value: unknown): string | null {
  return typeof value === 'string' && !NO_WORDS.test(value) ? value : null;
}
